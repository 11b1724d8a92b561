import { useStream } from '../../core/bloc/hooks.ts';
import { snackBar } from './snackBar.ts';
import css from './NoticeBar.module.css';

/** Stays readable over an open dialog. */
export function NoticeBar() {
  const notice = useStream(snackBar, null);
  return (
    <div className={css.place} role="status" data-react-aria-top-layer="true">
      {notice && <div className={css.notice}>{notice.text}</div>}
    </div>
  );
}
