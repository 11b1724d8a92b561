import { usePage } from '../../core/navigation/page.ts';
import { AppFilledButton } from '../../ui/buttons/AppFilledButton.tsx';
import { Icon, type IconName } from '../../ui/icons/Icon.tsx';
import type { ResultMark } from '../../ui/marks/resultMark.ts';
import { ResultScreen } from '../../ui/states/ResultScreen.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import css from './MobileAuthResultScreen.module.css';

interface MobileAuthResultScreenProps {
  title: string;
  mark: ResultMark;
  /** What was decided. */
  icon: IconName;
  text: string | null;
}

/** Tells what holds now, and leads back to where the customer came from. */
export function MobileAuthResultScreen({ title, mark, icon, text }: MobileAuthResultScreenProps) {
  const page = usePage();
  return (
    <ResultScreen
      mark={mark}
      title={title}
      button={<AppFilledButton label="ZAKOŃCZ" decides onPress={() => page?.close()} />}
    >
      <div className={css.decided}>
        <Icon name={icon} size={40} />
        <AppTextView text={text} size={14} colour="text-on-colour" align="center" maxLines={4} />
      </div>
    </ResultScreen>
  );
}
