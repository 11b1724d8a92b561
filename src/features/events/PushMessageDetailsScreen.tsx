import type { MobilePushMessage } from '../../models/push.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { AppIconView } from '../../ui/marks/AppIconView.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import css from './PushMessageDetailsScreen.module.css';

/** The whole of what the bank sent to the phone. */
export function PushMessageDetailsScreen({ message: { title, message } }: { message: MobilePushMessage }) {
  return (
    <ScreenFrame title="Szczegóły powiadomienia" className={css.page}>
      <AppIconView name="info-circle" colour="button-1" size={72} />
      <div className={css.words}>
        <AppTextLabel as="h2" text={title} size={16} align="center" />
        <AppTextLabel as="p" text={message} weight={400} align="center" />
      </div>
    </ScreenFrame>
  );
}
