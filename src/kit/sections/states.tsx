/*
 * Gathers the views for waiting, failure, emptiness, remaining time and hints on one page. The
 * values are frozen: no timer or request runs here, and the countdowns are handed fixed amounts of
 * time. The only state is a counter that the retry button raises.
 */
import { useState } from 'react';
import { QrCameraFrameView } from '../../features/qr/QrCameraFrameView.tsx';
import { CountdownRing } from '../../ui/countdown/CountdownRing.tsx';
import { CountdownTextView } from '../../ui/countdown/CountdownTextView.tsx';
import { Icon } from '../../ui/icons/Icon.tsx';
import { InfoTooltipIcon } from '../../ui/marks/InfoTooltipIcon.tsx';
import { PercentageBarView } from '../../ui/marks/PercentageBarView.tsx';
import { AppProgressIndicator } from '../../ui/states/AppProgressIndicator.tsx';
import { ErrorContent } from '../../ui/states/ErrorContent.tsx';
import { ErrorMessageView } from '../../ui/states/ErrorMessageView.tsx';
import { MissingContentView } from '../../ui/states/MissingContentView.tsx';
import { ModalProgress } from '../../ui/states/ModalProgress.tsx';
import { NoContentView } from '../../ui/states/NoContentView.tsx';
import { ShimmerBarsPlaceholder } from '../../ui/states/ShimmerBarsPlaceholder.tsx';
import { ShimmerPlaceholderList } from '../../ui/states/ShimmerPlaceholderList.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import { Specimen } from '../SectionPage.tsx';

/**
 * Each height becomes a pair starting at 0, so 60 turns into [0, 60]. `as const` makes it a tuple
 * of two rather than an array of unknown length. Built once, the list stays the same array on each
 * render.
 */
const bars = [60, 80, 45, 90, 70, 55, 85, 40, 65, 95, 50, 75].map((height) => [0, height] as const);

function States() {
  // A retry adds one and so renders the page again; the error message stays as it was.
  const [retries, setRetries] = useState(0);
  // `fraction` and `milliseconds` are independent inputs, so a sample must keep them plausible
  // together: 0.6 with 65,000 ms suggests a whole of about 108 s, and 0.3 with 35,200 ms about 117
  // s. One is above a minute, the other below. The second hint repeats its sentence twelve times
  // to test a very long tooltip. The boxes of fixed height give the camera frame and the larger
  // states a bounded space within the scrolling page.
  return (
    <>
      <Specimen title="Waiting">
        <ShimmerPlaceholderList />
        <ShimmerBarsPlaceholder bars={bars} />
        <AppProgressIndicator />
        <ModalProgress busy>
          <AppTextView
            text="Wysyłamy przelew. Nie zamykaj aplikacji, dopóki nie zobaczysz potwierdzenia."
            size={14}
          />
        </ModalProgress>
      </Specimen>
      <Specimen title="Nothing, failed">
        <NoContentView />
        <ErrorMessageView
          message="Bank nie odpowiada. Spróbuj za chwilę."
          onRetry={() => setRetries(retries + 1)}
        />
        <ErrorMessageView />
      </Specimen>
      <Specimen title="Time">
        <CountdownRing left={{ fraction: 0.6, milliseconds: 65_000 }}>
          <Icon name="device-desktop" size={50} />
        </CountdownRing>
        <CountdownTextView
          left={{ fraction: 0.3, milliseconds: 35_200 }}
          title="Kod straci ważność za:"
          showBar
        />
        <PercentageBarView percent={64} label="Spłacono" />
      </Specimen>
      <Specimen title="Hints">
        <span style={{ display: 'flex', gap: 8 }}>
          <AppTextView text="Kwota na rachunku VAT" size={14} />
          <InfoTooltipIcon message="Podaj kwotę, która trafi na rachunek VAT odbiorcy." />
        </span>
        <span style={{ display: 'flex', gap: 8 }}>
          <AppTextView text="Płatność podzielona" size={14} />
          <InfoTooltipIcon message={'Płatność podzielona dzieli kwotę faktury na dwie części. '.repeat(12)} />
        </span>
      </Specimen>
      <div style={{ display: 'flex', height: 300, background: 'var(--text-5)' }}>
        <QrCameraFrameView>{null}</QrCameraFrameView>
      </div>
      <div style={{ height: 600 }}>
        <ErrorContent />
      </div>
      <div style={{ height: 600 }}>
        <MissingContentView
          header="Brak produktów"
          body="Nie posiadasz produktów, które moglibyśmy Ci pokazać."
        />
      </div>
    </>
  );
}

export default { title: 'States', View: States };
