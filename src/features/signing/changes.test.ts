import { beforeAll, expect, it } from 'vitest';
import { check, shareCustomer } from '../../../test/changes/check.ts';
import { operations } from '../../../test/changes/operations.ts';
import { settingChanges } from '../../../test/changes/settings.ts';
import { MobileSettingsSaveResponse } from '../../api/settings.ts';
import { signRequest } from '../../core/rest/preparer.ts';
import { RestRequestHooks } from '../../core/rest/requestHooks.ts';
import type { RecordClass } from '../../registry/record.ts';

shareCustomer();

/** The kinds of answers that the bank has given. */
const opened = new Set<string>();

beforeAll(() =>
  RestRequestHooks.installRequestPreparer((request) => {
    if (typeof request.answer === 'function') opened.add(request.answer.name);
    return signRequest(request);
  }),
);

it.each([...settingChanges, ...operations])('$name, whose answer comes before the bank acts', (change) =>
  check(change, [null, 6], null),
);

it.each(settingChanges)('$name, tried again after another login', (change) =>
  check(change, ['cut-after', 6], 'want', true),
);

it.each(settingChanges)('$name, while the system ends the application', (change) =>
  check(change, ['restart', 6], null, true),
);

/** The preview before the login, which needs no proof. */
const unproven = [MobileSettingsSaveResponse.name];

it('has all that the bank wants confirmed', () => {
  const api = import.meta.glob<Record<string, unknown>>(['../../api/*.ts', '!**/*.test.ts'], { eager: true });
  const answers = Object.values(api)
    .flatMap((file) => Object.values(file) as (Partial<RecordClass> & { name: string })[])
    .filter(({ schema }) => schema?.byKey.has('authorization'))
    .map(({ name }) => name);
  const missing = answers.filter((name) => !opened.has(name) && !unproven.includes(name));
  expect(missing, 'each needs a row in test/changes/, and all rows to run').toEqual([]);
});
