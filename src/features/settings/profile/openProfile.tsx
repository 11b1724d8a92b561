import { pushScreen } from '../../../core/navigation/navigation.ts';

export async function openProfile(): Promise<void> {
  const { ProfileScreen } = await import('./ProfileScreen.tsx');
  void pushScreen(<ProfileScreen />);
}
