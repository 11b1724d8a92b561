import { fetchBankMessageThread, markBankMessageReceived } from '../../api/bankMessages.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { ValueBloc } from '../../core/bloc/loadingBloc.ts';
import { LoadedState } from '../../core/bloc/loadState.ts';
import { appLogger } from '../../core/log.ts';
import { AnswerError } from '../../core/rest/answer.ts';
import { send } from '../../core/rest/send.ts';
import { AclService } from '../../core/rights/aclService.ts';
import { AclLevel } from '../../core/rights/rights.ts';
import { RewsService } from '../../core/session/rewsService.ts';
import { type AclAction, parseAclActions } from '../../models/acl.ts';
import type { BankMessage } from '../../models/bankMessages.ts';
import { isOwn, says } from './ownMessage.ts';

type Thread = readonly BankMessage[];

/** A message and all that was answered to it. */
export class BankMessageBloc extends ValueBloc<Thread> {
  constructor(readonly message: BankMessage) {
    super();
  }

  /** What the bank allows with this thread. */
  get actions(): readonly AclAction[] {
    return parseAclActions(this.message.mobileActions);
  }

  async start(): Promise<void> {
    void this.load();
    await this.markReceived();
  }

  load(): Promise<void> {
    return this.loadValue(() => this.fetchThread());
  }

  add(message: BankMessage): void {
    this.addState(new LoadedState([...this.thread, message]));
  }

  /** After a lost answer: whether the bank holds a message of the customer that was not here before, with this text. */
  async hasReceived(text: string): Promise<boolean> {
    const before = this.thread.filter(isOwn).length;
    const thread = await this.fetchThread({ afresh: true });
    this.addState(new LoadedState(thread));
    const own = thread.filter(isOwn);
    return own.length > before && says(own.at(-1)!, text);
  }

  private get thread(): Thread {
    const state = this.currentState;
    return state instanceof LoadedState ? state.value : [this.message];
  }

  /** The thread begins with the message that the customer opened, whether or not the bank repeats it. */
  private async fetchThread({ afresh = false } = {}): Promise<Thread> {
    if (!this.actions.includes('history')) return [this.message];
    const id = this.message.bankMessageId!;
    const { data, isNoContent } = await send(
      fetchBankMessageThread(id).setCacheEnabled(!afresh).setQuiet(afresh),
    );
    if (isNoContent) return [this.message];
    if (!data?.bankMessages) throw new AnswerError('The answer is no thread.');
    const answers = data.bankMessages.filter((one) => one !== null && one.bankMessageId !== id);
    return [this.message, ...(answers as BankMessage[])];
  }

  private async markReceived(): Promise<void> {
    const { received, bankMessageId } = this.message;
    if (received || !this.actions.includes('receive')) return;
    try {
      if (!(await blocProvider.get(AclService).checkAccess('bankMessages', AclLevel.edit))) return;
      await send(markBankMessageReceived(bankMessageId!));
      await blocProvider.get(RewsService).updateRews('bankMessages');
    } catch (error) {
      appLogger().severe('Error while updateMessageStatus:', error);
    }
  }
}
