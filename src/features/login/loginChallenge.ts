import { fetchLoginChallenge } from '../../api/login.ts';
import { appContext } from '../../core/appContext.ts';
import { appLogger } from '../../core/log.ts';
import { AnswerError } from '../../core/rest/answer.ts';
import { send } from '../../core/rest/send.ts';

const lifetime = 30_000;

/** What the bank asks whoever wants to log in. All who need it within 30 seconds share one request. */
export class LoginChallenge {
  private asked: Promise<string> | null = null;
  private expires = Number.POSITIVE_INFINITY;

  get(): Promise<string> {
    if (this.asked && Date.now() <= this.expires) return this.asked;
    const asked = ask();
    this.asked = asked;
    this.expires = Number.POSITIVE_INFINITY;
    asked.then(
      () => {
        if (this.asked === asked) this.expires = Date.now() + lifetime;
      },
      (error) => {
        appLogger().severe('Error while get challenge.', error);
        if (this.asked === asked) this.asked = null;
      },
    );
    return asked;
  }

  /** For an answer: the bank takes only one to each challenge. */
  async take(): Promise<string> {
    const challenge = await this.get();
    this.forget();
    return challenge;
  }

  forget(): void {
    this.asked = null;
  }

  /** Asks ahead, so that the next login need not wait. */
  prepare(): void {
    this.get().catch(() => {
      // Logged above; the next login asks again.
    });
  }
}

async function ask(): Promise<string> {
  const { data } = await send(fetchLoginChallenge(appContext().login));
  if (!data?.challenge) throw new AnswerError('The answer holds no challenge.');
  return data.challenge;
}
