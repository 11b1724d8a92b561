import { appLogger } from '../../core/log.ts';
import type { PointOfService } from '../../models/pointsOfService.ts';
import { showDialog } from '../../ui/dialogs/showDialog.ts';
import { notifyWarning } from '../../ui/notifications/notify.ts';
import { type MapMode, MapsLauncher } from './mapsLauncher.ts';
import { locationOf } from './pointLists.ts';
import { TransportMethodDialog } from './TransportMethodDialog.tsx';

/** Hands the way to a branch or a cash machine to the phone's navigation. */
export async function navigateToPoint(point: PointOfService): Promise<void> {
  try {
    const place = locationOf(point);
    if (!place) throw new Error('The point has no position.');
    if (await MapsLauncher.navigateDirectly(place)) return;
    const mode = await showDialog<MapMode>((close) => <TransportMethodDialog onChoose={close} />);
    if (mode) await MapsLauncher.navigateTo(place, mode);
  } catch (error) {
    appLogger().severe('Error while _handleOnTap()', error);
    notifyWarning('Wygląda na to, że nie posiadasz aplikacji obsługującej nawigację.');
  }
}
