import { useOwnBloc } from '../../core/bloc/hooks.ts';
import { useOnReturn, useWayOn } from '../../core/navigation/page.ts';
import { AppIconButton } from '../../ui/buttons/AppIconButton.tsx';
import { useNeeded } from '../../ui/gates/useAskAgain.ts';
import { CountBadge } from '../../ui/marks/CountBadge.tsx';
import { eventCounts } from './eventsBloc.ts';
import { openEventCentre } from './openEventCentre.tsx';
import css from './EventsBellWidget.module.css';

/** Leads to the event centre and tells how much waits there. */
export function EventsBellWidget() {
  const events = useOwnBloc(() => eventCounts.take(null));
  useNeeded(events);
  useOnReturn(() => void events.load());
  const open = useWayOn(async () => {
    await openEventCentre();
    return true;
  });
  const { total } = events.current;
  return (
    <AppIconButton
      className={css.bell}
      icon="bell"
      size={30}
      label={total > 0 ? `Centrum zdarzeń, do przeczytania: ${total}` : 'Centrum zdarzeń'}
      onPress={() => void open()}
    >
      {total > 0 && <CountBadge className={css.count} count={total} />}
    </AppIconButton>
  );
}
