import { openScreen } from '../../core/navigation/openScreen.ts';

export const openEventCentre = () => openScreen(import('./EventCentreScreen.tsx'), 'EventCentreScreen');
