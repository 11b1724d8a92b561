import { AppTextLabel } from './AppTextLabel.tsx';
import { AppTextView } from './AppTextView.tsx';
import css from './InfoTextRow.module.css';

interface InfoTextRowProps {
  text: string;
  /** Stands at the other end. */
  note?: string | null;
  className?: string;
}

/** The band that heads a section of a page. */
export function InfoTextRow({ text, note, className = '' }: InfoTextRowProps) {
  return (
    <div className={`${css.band} ${className}`}>
      <AppTextLabel as="h2" text={text} size={16} colour="text-title" />
      {note && <AppTextView text={note} align="end" />}
    </div>
  );
}
