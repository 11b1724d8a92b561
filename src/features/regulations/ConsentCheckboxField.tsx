import { useRef } from 'react';
import { Link } from 'react-aria-components/Link';
import { appContext } from '../../core/appContext.ts';
import { appLogger } from '../../core/log.ts';
import { translate, translateText } from '../../core/translate.ts';
import type { ConsentItem, Regulation } from '../../models/regulation.ts';
import { showGlobalOverlay } from '../../ui/dialogs/waiting.ts';
import { AppCheckboxRow } from '../../ui/fields/AppCheckboxRow.tsx';
import { type FieldProps, FormInputView } from '../../ui/fields/FormInputView.tsx';
import { typeset } from '../../ui/format/texts.ts';
import { openDocument } from '../../ui/links/openDocument.ts';
import { InfoTooltipIcon } from '../../ui/marks/InfoTooltipIcon.tsx';
import { notifyError } from '../../ui/notifications/notify.ts';
import css from './ConsentCheckboxField.module.css';

/** "Akceptuję" and the document's title, which opens the document. */
export function ConsentCheckboxField({ control, className }: Omit<FieldProps<ConsentItem>, 'markOptional'>) {
  return (
    <FormInputView control={control} className={className} ownCaption isRow>
      {({ value, label, required, errors, disabled }, wiring) => {
        if (!value) return null;
        const { accepted, regulation } = value;
        const title = typeset(translateText(label ?? ''));
        return (
          <div className={css.row}>
            <AppCheckboxRow
              className={css.box}
              isSelected={accepted}
              isDisabled={disabled}
              isInvalid={errors.length > 0}
              aria-describedby={wiring['aria-describedby']}
              onChange={(next) => control.enter({ accepted: next, regulation })}
            >
              <span className={css.text}>
                Akceptuję{' '}
                {regulation.link ? <RegulationLink regulation={regulation} title={title} /> : <b>{title}</b>}
              </span>
              {!required && <span className={css.optional}>({translate('validator_optional')})</span>}
            </AppCheckboxRow>
            {regulation.content && (
              <InfoTooltipIcon
                className={css.info}
                message={regulation.content}
                colour={regulation.link ? 'button-9' : 'text-1'}
              />
            )}
          </div>
        );
      }}
    </FormInputView>
  );
}

/** Reading a document is no consent to it: what is pressed inside a caption would tick the box as well. */
function RegulationLink({ regulation, title }: { regulation: Regulation; title: string }) {
  /** For the browser a finger beside the link is on it, but the link sees it leave: it was meant for the box. */
  const isBeside = useRef(false);
  return (
    <span
      onClickCapture={(event) => {
        if (!isBeside.current) event.preventDefault();
        isBeside.current = false;
      }}
    >
      <Link
        className={css.link}
        onPressStart={() => {
          isBeside.current = false;
        }}
        onPressEnd={() => {
          isBeside.current = true;
        }}
        onPress={() => {
          isBeside.current = false;
          void openRegulation(regulation);
        }}
      >
        {title}
      </Link>
    </span>
  );
}

async function openRegulation({ id, name }: Regulation): Promise<void> {
  try {
    const address = `${appContext().bank?.restBaseAddress}files/uploaded/${id}`;
    await showGlobalOverlay((left) => openDocument(address, name, { keepName: true, left }));
  } catch (error) {
    appLogger().severe('Error while opening a regulation:', error);
    notifyError('Dokument', 'Nie udało się otworzyć dokumentu.');
  }
}
