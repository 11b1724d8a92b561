import { type TranslateKeys, translate } from '../../core/translate.ts';
import type { StatementModel } from '../../models/accounts.ts';
import { formatDateText } from '../../ui/format/dates.ts';
import { textOrDashes } from '../../ui/format/texts.ts';
import { AppIconView } from '../../ui/marks/AppIconView.tsx';
import { RowChevron } from '../../ui/rows/RowChevron.tsx';
import { TappableDetailRow } from '../../ui/rows/TappableDetailRow.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';

const types: Readonly<Record<string, TranslateKeys>> = {
  daily: 'statement_type_daily',
  periodic: 'statement_type_periodic',
};

export function statementTypeLabel(type: string | null | undefined): string | null {
  const key = types[type ?? ''];
  return key ? translate(key) : null;
}

interface StatementRowProps {
  /** Statements of cards tell no type: there is only one. */
  statement: Pick<StatementModel, 'startDate' | 'endDate'> & { type?: string | null };
  onPress: () => void;
}

/** One statement in a list: which days it covers. */
export function StatementRow({ statement: { startDate, endDate, type }, onPress }: StatementRowProps) {
  const label = statementTypeLabel(type);
  return (
    <TappableDetailRow
      leading={<AppIconView name="file-text" colour="button-1" />}
      title={
        <AppTextLabel
          size={12}
          text={translate('view_account_statements_list_statement_date_range', {
            dateFrom: textOrDashes(formatDateText(startDate)),
            dateTo: textOrDashes(formatDateText(endDate)),
          })}
        />
      }
      trailing={<RowChevron />}
      onPress={onPress}
    >
      {label && <AppTextView text={label} colour="text-2" />}
    </TappableDetailRow>
  );
}
