/*
 * Shows the error picture with the given texts; the translated standard ones step in for null or
 * undefined, not for an empty string.
 */
import { translate } from '../../core/translate.ts';
import { StateIllustrationView } from './StateIllustrationView.tsx';

/** Fills a page that could not be shown. */
export function ErrorContent({ header, body }: { header?: string | null; body?: string | null }) {
  return (
    <StateIllustrationView
      picture="resources/images/error.svg"
      header={header ?? translate('error_header')}
      body={body ?? translate('error_body')}
    />
  );
}
