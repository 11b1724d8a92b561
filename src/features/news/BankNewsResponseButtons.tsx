import { type TranslateKeys, translate } from '../../core/translate.ts';
import type { BankNewsStatus } from '../../models/bankNews.ts';
import { AppFilledButton } from '../../ui/buttons/AppFilledButton.tsx';
import { AppTextButton } from '../../ui/buttons/AppTextButton.tsx';
import type { NewsAnswer } from './newsAnswers.ts';
import css from './BankNewsResponseButtons.module.css';

const choices: Record<NewsAnswer, readonly (readonly [TranslateKeys, BankNewsStatus])[]> = {
  sign: [
    ['view_bank_news_details_response_sign_no', 'refused'],
    ['view_bank_news_details_response_sign_yes', 'accepted'],
  ],
  receive: [['view_bank_news_details_response_receive', 'received']],
  cancel: [['view_bank_news_details_response_cancel', 'cancelled']],
};

interface BankNewsResponseButtonsProps {
  answers: readonly NewsAnswer[];
  onAnswer: (answer: BankNewsStatus) => void;
}

/** The first answer that the bank allows is the screen's main one, the others are quiet. */
export function BankNewsResponseButtons({ answers, onAnswer }: BankNewsResponseButtonsProps) {
  return (
    <div className={css.answers}>
      {answers.map((answer, index) => (
        <div key={answer} className={css.buttons}>
          {choices[answer].map(([key, status]) => {
            const button = { label: translate(key), decides: true, onPress: () => onAnswer(status) };
            if (index > 0) return <AppTextButton key={key} {...button} />;
            return (
              <AppFilledButton key={key} {...button} colour={status === 'refused' ? 'status-1' : undefined} />
            );
          })}
        </div>
      ))}
    </div>
  );
}
