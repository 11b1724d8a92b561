import { openScreen } from '../../../core/navigation/openScreen.ts';

export const openProfile = () => openScreen(import('./ProfileScreen.tsx'), 'ProfileScreen');
