import { translate } from '../../core/translate.ts';
import { AppTextButton } from '../buttons/AppTextButton.tsx';
import { copyText } from '../links/copyText.ts';
import { AppTextLabel } from '../text/AppTextLabel.tsx';
import { fittingNumberSize } from '../text/fit.ts';
import css from './CopyableRow.module.css';

/** A number or code among a product's details, with the link that copies it as it stands there. */
export function CopyableRow({ label, value }: { label: string; value: string | null }) {
  return (
    <div>
      <AppTextLabel text={label} />
      <div className={css.line}>
        <div className={css.place}>
          <span className={css.value} style={{ fontSize: fittingNumberSize(14, value ?? '---') }}>
            {value || '---'}
          </span>
        </div>
        {value && <AppTextButton label={translate('link_copy')} onPress={() => void copyText(value)} />}
      </div>
    </div>
  );
}
