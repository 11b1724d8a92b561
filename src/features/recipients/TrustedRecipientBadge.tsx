import { AppIconView } from '../../ui/marks/AppIconView.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import css from './TrustedRecipientBadge.module.css';

/** Transfers to trusted recipients need no signature. */
export function TrustedRecipientBadge({ trusted }: { trusted: boolean | null }) {
  return (
    <span className={css.badge}>
      <AppIconView
        name={trusted ? 'user-check' : 'user-share'}
        colour={trusted ? 'status-4' : 'button-1'}
        size={50}
      />
      {trusted && <AppTextLabel text="Odbiorca zaufany" size={12} weight={400} align="center" />}
    </span>
  );
}
