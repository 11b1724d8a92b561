import { translate } from '../../core/translate.ts';
import { AppTextButton } from '../buttons/AppTextButton.tsx';
import { copyText } from '../links/copyText.ts';
import { AppTextLabel } from '../text/AppTextLabel.tsx';
import { fittingNumberSize } from '../text/fit.ts';
import css from './CopyableRow.module.css';

interface CopyableRowProps {
  label: string;
  value: string | null;
  /** What is copied, where it differs: a number is shown with blanks, but copied without. */
  copied?: string | null;
}

/** A number or code among a product's details, with the link that copies it. */
export function CopyableRow({ label, value, copied = value }: CopyableRowProps) {
  return (
    <div>
      <AppTextLabel text={label} />
      <div className={css.line}>
        <div className={css.place}>
          <span className={css.value} style={{ fontSize: fittingNumberSize(14, value || '---') }}>
            {value || '---'}
          </span>
        </div>
        {copied && <AppTextButton label={translate('link_copy')} onPress={() => void copyText(copied)} />}
      </div>
    </div>
  );
}
