import { fetchAccessRights } from '../../api/system.ts';
import type { AclResource } from '../../models/acl.ts';
import { FetchingBloc } from '../bloc/fetchingBloc.ts';
import { appLogger } from '../log.ts';
import { AnswerError } from '../rest/answer.ts';
import { send } from '../rest/send.ts';
import { appStorage, StorageKey } from '../storage.ts';
import { type AclRights, hasAccess, hasRights, parseRights } from './rights.ts';

const none: AclRights = new Map();

/** What the customer may do. As long as the bank has not told, nothing is allowed. */
export class AclService extends FetchingBloc<AclRights> {
  static readonly registeredName = 'blocs_acl.AclBloc';
  private lastKnown: Promise<AclRights> | null = null;

  constructor() {
    super(none, { subject: 'acl' });
  }

  /** Waits until the rights are known, and fails when the bank does not tell them: that is no refusal. */
  async checkAccess(resource: AclResource, level?: number): Promise<boolean> {
    return hasAccess(await this.known(), resource, level);
  }

  /** The same for any of them, or with `all` every one. */
  async checkAccessAll(
    resources: readonly AclResource[],
    options?: { level?: number; all?: boolean },
  ): Promise<boolean> {
    return resources.length === 0 || hasRights(await this.known(), resources, options);
  }

  /** The rights of the last session, for what is offered before a login. */
  readCachedRights(): Promise<AclRights> {
    this.lastKnown ??= readCache();
    return this.lastKnown;
  }

  protected async fetch(): Promise<AclRights> {
    const { data } = await send(fetchAccessRights());
    if (!data) throw new AnswerError('The answer is empty.');
    const rights = parseRights(data);
    void this.writeCache(data, rights);
    return rights;
  }

  private async writeCache(text: string, rights: AclRights): Promise<void> {
    try {
      if (!(await appStorage.write(StorageKey.CACHE_ACL, text))) throw new Error('The phone refused.');
      this.lastKnown = Promise.resolve(rights);
    } catch (error) {
      appLogger().warning('Unable to write cache acl.', error);
    }
  }
}

async function readCache(): Promise<AclRights> {
  try {
    const text = await appStorage.read(StorageKey.CACHE_ACL, 'text');
    return text === null ? none : parseRights(text);
  } catch (error) {
    appLogger().warning('Unable to read cache acl.', error);
    return none;
  }
}
