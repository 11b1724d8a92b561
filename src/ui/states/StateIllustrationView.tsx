import { Picture } from '../pictures/Picture.tsx';
import { AppTextLabel } from '../text/AppTextLabel.tsx';
import css from './StateIllustrationView.module.css';

interface StateIllustrationViewProps {
  picture: string;
  header: string | null | undefined;
  body: string | null | undefined;
  className?: string;
}

/** A picture and what it means, in the middle of a page that has nothing else to show. */
export function StateIllustrationView({ picture, header, body, className = '' }: StateIllustrationViewProps) {
  return (
    <div className={`${css.view} ${className}`}>
      <Picture className={css.picture} path={picture} />
      <AppTextLabel as="h2" className={css.header} text={header} size={24} align="center" />
      <AppTextLabel as="p" text={body} weight={400} colour="text-2" align="center" />
    </div>
  );
}
