import { translate } from '../../core/translate.ts';
import { AppIconView } from '../marks/AppIconView.tsx';
import { AppTextLabel } from '../text/AppTextLabel.tsx';
import { AppTextView } from '../text/AppTextView.tsx';
import css from './NoticeRow.module.css';

interface NoContentViewProps {
  /** `null` for none. */
  header?: string | null;
  body?: string;
  className?: string;
}

/** Stands where a list is empty. Whoever searches without seeing it hears so. */
export function NoContentView(props: NoContentViewProps) {
  const {
    header = translate('no_content_header'),
    body = translate('no_content_body'),
    className = '',
  } = props;
  return (
    <div className={`${css.row} ${className}`} role="status">
      <AppIconView name="info-circle" colour="status-3" />
      <div className={css.texts}>
        {header !== null && <AppTextLabel text={header} />}
        <AppTextView text={body} />
      </div>
    </div>
  );
}
