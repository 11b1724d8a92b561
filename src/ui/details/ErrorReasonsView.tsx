import { translate } from '../../core/translate.ts';
import { LabelValueRow } from './LabelValueRow.tsx';

interface ErrorReasonsViewProps {
  errorDescription: string | null;
  rejectionReason: string | null;
}

/** What went wrong with an order. */
export function ErrorReasonsView({ errorDescription, rejectionReason }: ErrorReasonsViewProps) {
  return (
    <>
      {errorDescription && (
        <LabelValueRow
          label={translate('widget_operation_details_error_description')}
          value={errorDescription}
        />
      )}
      {rejectionReason && (
        <LabelValueRow
          label={translate('widget_operation_details_rejection_reason')}
          value={rejectionReason}
        />
      )}
    </>
  );
}
