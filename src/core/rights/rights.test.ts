import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { ProfileSettingsModel } from '../../models/user.ts';
import { HostError, installHost } from '../../platform/host.ts';
import { appContext } from '../appContext.ts';
import { FailedState } from '../bloc/loadState.ts';
import { RestResponse } from '../rest/restResponse.ts';
import { send } from '../rest/send.ts';
import { AclService } from './aclService.ts';
import { hasAccess, hasBits, hasRights, parseRights } from './rights.ts';

vi.mock('../rest/send.ts', () => ({ send: vi.fn() }));

const answer =
  '{"debug":true,"accounts":5,"cards":0,"unheardOf":"x","accountsPrivileges":{"7":63},"blik":null}';

describe('a right', () => {
  const rights = parseRights(answer);

  it.each([
    ['accounts', 1, true],
    ['accounts', 4, true],
    ['accounts', 2, false],
    ['cards', 1, false],
    ['blik', 1, false],
    ['deposits', 1, false],
  ] as const)('to %s at level %i: %s', (resource, level, held) => {
    expect(hasAccess(rights, resource, level)).toBe(held);
  });

  it('is asked with others', () => {
    expect(hasRights(rights, ['cards', 'accounts'])).toBe(true);
    expect(hasRights(rights, ['cards', 'accounts'], { all: true })).toBe(false);
    expect(hasRights(rights, [], { all: true }) && hasRights(rights, [])).toBe(true);
    expect([hasBits(33, 32), hasBits(1, 32), hasBits(null, 32)]).toEqual([true, false, false]);
  });

  it('is no text and no fraction', () => {
    expect(() => parseRights('{"accounts":"5"}')).toThrow();
    expect(() => parseRights('{"accounts":5.0}')).toThrow();
  });
});

describe('AclService', () => {
  let kept: Map<unknown, unknown>;
  let acl: AclService;

  beforeEach(() => {
    vi.useFakeTimers();
    vi.mocked(send).mockReset();
    kept = new Map();
    installHost({
      on: () => () => {},
      call: async (_, method, { key, value } = {}) =>
        method === 'write' ? Boolean(kept.set(key, value)) : (kept.get(key) ?? null),
    });
    appContext().loggedIn = true;
    acl = new AclService();
  });
  afterEach(() => vi.useRealTimers());

  const refuse = () => vi.mocked(send).mockRejectedValue(new RestResponse({ message: 'Nie teraz.' }));

  it('asks the bank when somebody needs the rights, and remembers them for the next start', async () => {
    refuse();
    const asked = acl.checkAccess('accounts', 4);
    await vi.advanceTimersByTimeAsync(1999);
    expect(send).toHaveBeenCalledTimes(1);
    vi.mocked(send).mockResolvedValue(new RestResponse({ data: answer }));
    await vi.advanceTimersByTimeAsync(1);
    expect(await asked).toBe(true);
    const remembered = await new AclService().readCachedRights();
    expect(hasAccess(remembered, 'accounts')).toBe(true);
    expect(hasAccess(remembered, 'deposits')).toBe(false);
  });

  it('remembers them for each profile, and takes those of the last session for a new one', async () => {
    const use = (currentModulo: string) => {
      appContext().user = new ProfileSettingsModel({ currentModulo });
    };
    for (const [profile, right] of [
      ['own', 'cards'],
      ['company', 'corpo'],
    ] as const) {
      use(profile);
      vi.mocked(send).mockResolvedValue(new RestResponse({ data: `{"${right}":1}` }));
      await new AclService().load();
    }
    await vi.runAllTimersAsync();
    for (const [profile, right] of [
      ['own', 'cards'],
      ['company', 'corpo'],
      ['new', 'corpo'],
    ] as const) {
      use(profile);
      expect([...(await new AclService().readCachedRights()).keys()], profile).toEqual([right]);
    }
  });

  it('takes no failure of the phone for a customer without rights', async () => {
    kept.set('default_StorageKey.CACHE_ACL', answer);
    vi.spyOn(kept, 'get').mockImplementationOnce(() => {
      throw new HostError('failed', '');
    });
    await expect(acl.readCachedRights()).rejects.toThrow(HostError);
    expect(hasAccess(await acl.readCachedRights(), 'accounts')).toBe(true);
  });

  it('takes no silence of the bank for a refusal, and asks again some seconds later', async () => {
    refuse();
    const asked = () => expect(acl.checkAccess('accounts')).rejects.toMatchObject({ message: 'Nie teraz.' });
    const first = asked();
    await vi.advanceTimersByTimeAsync(6000);
    await first;
    expect(acl.currentState).toEqual(new FailedState('Nie teraz.'));
    await vi.advanceTimersByTimeAsync(4000);
    await asked();
    expect(send, 'what has just failed is believed').toHaveBeenCalledTimes(3);
    await vi.advanceTimersByTimeAsync(1000);
    await Promise.all([asked(), asked()]);
    expect(send).toHaveBeenCalledTimes(4);
    vi.mocked(send).mockResolvedValue(new RestResponse({ data: answer }));
    await vi.advanceTimersByTimeAsync(5000);
    expect(await acl.checkAccess('accounts')).toBe(true);
    await acl.checkAccess('cards');
    expect(send).toHaveBeenCalledTimes(5);
  });

  it('leaves nobody waiting when the session ends', async () => {
    refuse();
    const asked = expect(acl.checkAccess('accounts')).rejects.toMatchObject({ isCancelled: true });
    await vi.advanceTimersByTimeAsync(100);
    acl.dispose();
    await asked;
    await vi.advanceTimersByTimeAsync(10_000);
    expect(send).toHaveBeenCalledTimes(1);
  });
});
