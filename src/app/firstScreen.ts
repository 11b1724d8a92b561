import { appContext } from '../core/appContext.ts';
import { appLogger } from '../core/log.ts';
import { goToActivation, goToLogin } from '../core/navigation/navigation.ts';
import { endEarlierDoubt, findEarlierDoubt } from '../core/session/doubts.ts';
import { delay } from '../core/timing.ts';

/** Milliseconds in which the page opens whose notice has started the application. It may tell what is in doubt. */
const noticePatience = 500;

/** Where a started application begins. What the customer chose meanwhile lies over it. */
export function openFirstScreen(): void {
  const context = appContext();
  const { deferredAction } = context;
  context.deferredAction = null;
  if (context.activated) {
    goToLogin();
    const goOn = () => {
      // A customer who is blocked reads so on the login screen.
      if (!context.isBlocked) deferredAction?.();
    };
    const doubt = findEarlierDoubt();
    if (doubt) void tellDoubts(doubt, goOn);
    else goOn();
  } else goToActivation();
}

/**
 * The system ended the application before the customer read what became of his last operations. He reads so before a
 * shortcut gives him a new BLIK code; where he goes to see an operation, the shortcut does nothing.
 */
async function tellDoubts(first: string, goOn: () => void): Promise<void> {
  try {
    await delay(noticePatience);
    const { showEarlierDoubt } = await import('../features/login/sessionDialogs.tsx');
    let isGone = false;
    for (let doubt: string | null = first; doubt; doubt = findEarlierDoubt()) {
      const logsIn = await showEarlierDoubt(doubt);
      const hasSeen = findEarlierDoubt() !== doubt;
      isGone ||= logsIn || hasSeen;
      void endEarlierDoubt(doubt);
    }
    if (!isGone) goOn();
  } catch (error) {
    appLogger().warning('Unable to tell what was sent before the start.', error);
  }
}
