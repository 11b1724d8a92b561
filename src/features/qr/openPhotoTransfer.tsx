import { pushScreen } from '../../core/navigation/navigation.ts';

export async function openPhotoTransfer(): Promise<void> {
  const { QrTransferScreen } = await import('./QrTransferScreen.tsx');
  void pushScreen(<QrTransferScreen />);
}
