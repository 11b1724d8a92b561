import { type ReactNode, useEffect, useState } from 'react';
import { blocProvider } from '../../../core/bloc/blocProvider.ts';
import { useBlocState, useOwnBloc, useStream } from '../../../core/bloc/hooks.ts';
import { LoadedState, LoadingState } from '../../../core/bloc/loadState.ts';
import { NotificationSettingsBloc } from '../../../core/settings/notificationSettings.ts';
import type { NotificationSettings } from '../../../models/settings.ts';
import { Carousel } from '../../../ui/carousel/Carousel.tsx';
import { PageDotRow } from '../../../ui/carousel/PageDotRow.tsx';
import { wantsLessMotion } from '../../../ui/motion.ts';
import { AppProgressIndicator } from '../../../ui/states/AppProgressIndicator.tsx';
import { type QuickPreview, QuickPreviewBloc } from '../quickPreviewBloc.ts';
import { AmountBalancePage, PercentBalancePage } from './BalancePages.tsx';
import { HistoryPreviewPage, OrdersPreviewPage } from './PreviewRows.tsx';
import css from './QuickPreviewView.module.css';

/** What the customer chose to see of one account before he logs in; nothing takes no room. */
export function QuickPreviewView() {
  const section = blocProvider.get(NotificationSettingsBloc);
  const settings = useStream<NotificationSettings | null>(section.valueStream, null);
  return settings?.enabled && <Preview settings={settings} />;
}

function Preview({ settings }: { settings: NotificationSettings }) {
  const preview = useOwnBloc(() => new QuickPreviewBloc());
  useEffect(() => void preview.load(settings), [preview, settings]);
  const state = useBlocState(preview, 0);
  if (state instanceof LoadingState)
    return (
      <div className={css.preview}>
        <AppProgressIndicator />
      </div>
    );
  const pages = state instanceof LoadedState ? pagesOf(state.value) : [];
  return pages.length > 0 && <PreviewPages pages={pages} />;
}

function pagesOf(preview: QuickPreview): ReactNode[] {
  const { percentBalances, amountBalances, history, orders } = preview;
  return [
    percentBalances[0] && <PercentBalancePage balance={percentBalances[0]} />,
    amountBalances[0] && <AmountBalancePage balance={amountBalances[0]} />,
    history.length > 0 && <HistoryPreviewPage history={history} />,
    orders.length > 0 && <OrdersPreviewPage orders={orders} />,
  ].filter(Boolean);
}

const pause = 4000;

/** The pages take turns by themselves, unless the customer wants nothing to move. */
function PreviewPages({ pages }: { pages: readonly ReactNode[] }) {
  const [chosen, setCurrent] = useState(0);
  const current = Math.min(chosen, pages.length - 1);
  useEffect(() => {
    if (pages.length < 2 || wantsLessMotion()) return;
    const timer = setTimeout(() => setCurrent((current + 1) % pages.length), pause);
    return () => clearTimeout(timer);
  }, [current, pages.length]);
  return (
    <div className={css.preview}>
      <Carousel
        className={css.pages}
        label="Podgląd środków i operacji"
        count={pages.length}
        current={current}
        onChange={setCurrent}
        effect="center"
      >
        {(index) => pages[index]}
      </Carousel>
      {pages.length > 1 && <PageDotRow count={pages.length} current={current} />}
    </div>
  );
}
