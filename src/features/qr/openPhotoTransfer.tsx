import { openScreen } from '../../core/navigation/openScreen.ts';

export const openPhotoTransfer = () => openScreen(import('./QrTransferScreen.tsx'), 'QrTransferScreen');
