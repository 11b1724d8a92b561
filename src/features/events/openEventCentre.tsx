import { pushScreen } from '../../core/navigation/navigation.ts';

export async function openEventCentre(): Promise<void> {
  const { EventCentreScreen } = await import('./EventCentreScreen.tsx');
  void pushScreen(<EventCentreScreen />);
}
