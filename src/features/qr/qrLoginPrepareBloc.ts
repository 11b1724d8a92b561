import { prepareQrLogin } from '../../api/login.ts';
import { ValueBloc } from '../../core/bloc/loadingBloc.ts';
import { AnswerError } from '../../core/rest/answer.ts';
import { send } from '../../core/rest/send.ts';
import { MobileAuthorization, SpecificationItem } from '../../models/authorization.ts';
import { PayloadItem, parseAgentSystem } from '../../models/payload.ts';

/** Finds the browser that shows a code: for the customer its login is an operation to approve. */
export class QrLoginPrepareBloc extends ValueBloc<MobileAuthorization> {
  constructor(
    private readonly code: string,
    private readonly token: string,
  ) {
    super();
  }

  prepare(): Promise<void> {
    return this.loadValue(async () => {
      const { data, isNoContent } = await send(prepareQrLogin(this.code, this.token));
      if (isNoContent) return null;
      if (!data) throw new AnswerError('The answer cannot be read.');
      const { id, type, creationDate, expirationDate, currentTime, signType, challenge } = data;
      return new MobileAuthorization({
        signId: id,
        type,
        title: 'Logowanie',
        text: 'Logowanie do bankowości internetowej',
        createDate: creationDate,
        expirationDate,
        currentTime,
        status: 'ACTIVE',
        specification: [
          new SpecificationItem({ key: 'signType', value: signType }),
          new SpecificationItem({ key: 'challenge', value: challenge }),
        ],
        payload: [
          fact('Cyfrowy kod QR', 'TEXT', this.code),
          fact('Przeglądarka', 'BROWSER', data.browser),
          fact('System operacyjny', 'OS', osKeyOf(data.system)),
          fact('Adres IP', 'IP', data.ip),
          fact('Aplikacja', 'TEXT', data.user_agent),
        ],
      });
    });
  }
}

const fact = (title: string, format: string, value: string | null) =>
  new PayloadItem({ title, format, value });

/** Browsers say "Windows 8.1" and "MacOS"; a system that nobody knows keeps its own name. */
function osKeyOf(system: string | null): string | null {
  const key = system?.toUpperCase().replace(/[ .]/g, '_') ?? null;
  return parseAgentSystem(key === 'MACOS' ? 'MAC' : key) ?? system;
}
