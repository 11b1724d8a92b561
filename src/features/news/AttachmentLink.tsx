import { appLogger } from '../../core/log.ts';
import { isAtBank } from '../../core/rest/download.ts';
import { translate } from '../../core/translate.ts';
import type { BankNewsAttachment } from '../../models/bankNews.ts';
import { AppInkWell } from '../../ui/buttons/AppInkWell.tsx';
import { showGlobalOverlay } from '../../ui/dialogs/waiting.ts';
import { textOrDashes } from '../../ui/format/texts.ts';
import { Icon } from '../../ui/icons/Icon.tsx';
import { openDocument } from '../../ui/links/openDocument.ts';
import { openLink } from '../../ui/links/openLink.ts';
import { notifyError } from '../../ui/notifications/notify.ts';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import css from './AttachmentLink.module.css';

/** A file that came with news; a tap opens it. */
export function AttachmentLink({ attachment }: { attachment: BankNewsAttachment }) {
  const { title, sizeMb } = attachment;
  return (
    <AppInkWell className={css.row} onPress={() => void open(attachment)}>
      <span className={css.line}>
        <span className={css.file}>
          <Icon name="paperclip" size={18} />
          <AppTextView text={`${textOrDashes(title)} (${sizeMb ?? '---'}MB)`} maxLines={2} />
        </span>
        <AppTextView
          className={css.action}
          text={translate('link_download')}
          font="heading"
          weight={600}
          colour="button-9"
        />
      </span>
    </AppInkWell>
  );
}

/** The bank's own files need its certificate, which only the application knows. */
async function open({ url, title, extension }: BankNewsAttachment): Promise<void> {
  try {
    const address = new URL(url ?? '');
    if (isAtBank(address))
      await showGlobalOverlay((left) => openDocument(address.href, title, { extension, left }));
    else await openLink(address.href);
  } catch (error) {
    appLogger().severe('Error while opening an attachment:', error);
    notifyError(
      'Załącznik',
      'Przepraszamy, wystąpił błąd podczas próby otwarcia załącznika. Jeśli problem będzie sie powtarzał, skontaktuj się z obsługą Banku.',
    );
  }
}
