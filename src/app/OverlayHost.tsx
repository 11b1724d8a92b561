import { useStream } from '../core/bloc/hooks.ts';
import { outerNavigator, screenNavigator } from '../core/navigation/navigation.ts';
import { type OpenOverlay, openOverlays, visiblePage } from '../ui/dialogs/showDialog.ts';
import { OverlayContext } from '../ui/dialogs/useOverlay.ts';
import { FailSafe } from '../ui/states/FailSafe.tsx';
import { NoticeBar } from './NoticeBar.tsx';

/** Draws what is asked for from anywhere: dialogs, what covers a page, and short notices. The root mounts it once. */
export function OverlayHost() {
  const overlays = useStream(openOverlays, []);
  useStream(screenNavigator.changes, null);
  const visible = visiblePage();
  const isInSight = (page: OpenOverlay['page']) => [visible, outerNavigator.top, null].includes(page);
  return (
    <>
      {overlays.map(({ id, view, page, isOpen, close }) => (
        // One that waits under another page keeps its state, out of sight.
        <OverlayContext key={id} value={{ isOpen: isOpen && isInSight(page), close }}>
          <FailSafe what="a dialog" onFailure={close}>
            {view}
          </FailSafe>
        </OverlayContext>
      ))}
      <NoticeBar page={visible} />
    </>
  );
}
