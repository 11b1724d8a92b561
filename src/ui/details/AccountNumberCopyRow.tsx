import type { ReactNode } from 'react';
import { translate } from '../../core/translate.ts';
import { AppTextButton } from '../buttons/AppTextButton.tsx';
import { formatNrbAccountNumber } from '../format/accountNumbers.ts';
import { copyText } from '../links/copyText.ts';
import { AppTextLabel } from '../text/AppTextLabel.tsx';
import { fittingNumberSize } from '../text/fit.ts';
import css from './AccountNumberCopyRow.module.css';

interface AccountNumberCopyRowProps {
  name?: string | null;
  /** As the record holds it; so it is copied, too. */
  number: string | null;
  copyLabel?: string;
  /** A tool beside the number. */
  action?: ReactNode;
}

/** A product's name over its number, in one line however narrow the screen is. */
export function AccountNumberCopyRow(props: AccountNumberCopyRowProps) {
  const { name, number, copyLabel = translate('link_copy_account_number'), action } = props;
  const digits = formatNrbAccountNumber(number) || '---';
  return (
    <div className={css.row}>
      {name && <AppTextLabel className={css.name} text={name} weight={400} align="center" />}
      <div className={css.line}>
        <div className={css.place}>
          <span className={css.number} style={{ fontSize: fittingNumberSize(18, digits) }}>
            {digits}
          </span>
        </div>
        {action}
      </div>
      {number && <AppTextButton label={copyLabel} onPress={() => void copyText(number)} />}
    </div>
  );
}
