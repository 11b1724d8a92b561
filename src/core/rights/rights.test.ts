import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { installHost } from '../../platform/host.ts';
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
    acl = new AclService();
  });
  afterEach(() => vi.useRealTimers());

  const refuse = () => vi.mocked(send).mockRejectedValue(new RestResponse({ message: 'Nie teraz.' }));

  it('answers whoever asked before the load began, and remembers the rights for the next start', async () => {
    const asked = acl.checkAccess('accounts', 4);
    refuse();
    void acl.load();
    await vi.advanceTimersByTimeAsync(1999);
    expect(send).toHaveBeenCalledTimes(1);
    vi.mocked(send).mockResolvedValue(new RestResponse({ data: answer }));
    await vi.advanceTimersByTimeAsync(1);
    expect(await asked).toBe(true);
    const remembered = await new AclService().readCachedRights();
    expect(hasAccess(remembered, 'accounts')).toBe(true);
    expect(hasAccess(remembered, 'deposits')).toBe(false);
  });

  it('allows nothing when the bank does not tell, and says so', async () => {
    refuse();
    const asked = acl.checkAccess('accounts');
    void acl.load();
    await vi.advanceTimersByTimeAsync(6000);
    expect(await asked).toBe(false);
    expect(send).toHaveBeenCalledTimes(3);
    expect(acl.currentState).toEqual(new FailedState('Nie teraz.'));
    await acl.load();
    expect(send).toHaveBeenCalledTimes(4);
  });

  it('leaves nobody waiting when the session ends', async () => {
    refuse();
    const asked = acl.checkAccess('accounts');
    void acl.load();
    await vi.advanceTimersByTimeAsync(100);
    acl.dispose();
    expect(await asked).toBe(false);
    await vi.advanceTimersByTimeAsync(10_000);
    expect(send).toHaveBeenCalledTimes(1);
  });
});
