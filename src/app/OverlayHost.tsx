import { useStream } from '../core/bloc/hooks.ts';
import { screenNavigator } from '../core/navigation/navigation.ts';
import { openOverlays, visiblePage } from '../ui/dialogs/showDialog.ts';
import { OverlayContext } from '../ui/dialogs/useOverlay.ts';
import { FailSafe } from '../ui/states/FailSafe.tsx';
import { NoticeBar } from './NoticeBar.tsx';

/** Draws what is asked for from anywhere: dialogs, what covers a page, and short notices. The root mounts it once. */
export function OverlayHost() {
  const overlays = useStream(openOverlays, []);
  useStream(screenNavigator.changes, null);
  const visible = visiblePage();
  return (
    <>
      {overlays.map(({ id, view, page, isOpen, close }) => (
        // One that waits under another page keeps its state, out of sight.
        <OverlayContext key={id} value={{ isOpen: isOpen && (page === visible || page === null), close }}>
          <FailSafe what="a dialog" onFailure={close}>
            {view}
          </FailSafe>
        </OverlayContext>
      ))}
      <NoticeBar page={visible} />
    </>
  );
}
