import { firstValueFrom, take, toArray } from 'rxjs';
import { beforeAll, describe, expect, it, vi } from 'vitest';
import { logRecords } from '../../core/log.ts';
import { setTranslations, TranslationMap } from '../../core/translate.ts';
import { DateRangeFormGroup } from './dateRange.ts';
import { FormControlGroup } from './formControlGroup.ts';
import { FormFieldControl } from './formFieldControl.ts';
import { type FormValidator, finishedValue } from './formModel.ts';
import {
  NotificationHoursFormGroup,
  NotificationLimitFormGroup,
  NotificationScheduleFormGroup,
} from './notificationGroups.ts';
import { FormValidators, onceFinished } from './validators.ts';

const options = [
  { value: 'E', label: 'Elixir' },
  { value: 'S', label: 'Sorbnet' },
];
const fails = (message: string) => () => message;
const typing = { isFocused: true, isEmpty: false, isGrowing: true };

beforeAll(() =>
  setTranslations(new TranslationMap('test', { validator_illegalCharsSeen: '{noun}: {characters}' })),
);

describe('a field', () => {
  it.each([
    ['a value that is offered', { options, value: 'S' }, 'S'],
    ['a value that is not offered', { options, value: 'X' }, 'E'],
    ['no value', { options }, 'E'],
    ['no choices', { value: 'X' }, 'X'],
  ])('starts right with %s, and again when it is cleared', (_, settings, expected) => {
    const control = new FormFieldControl<string>(settings);
    expect(control.value).toBe(expected);
    control.setValue(null).reset();
    expect(control.value).toBe(expected);
  });

  it('is followed through every value, also one that comes or goes with its choices, until the form ends', async () => {
    const control = new FormFieldControl<string>({ optionsLoader: async () => options });
    const followed: (string | null)[] = [];
    control.follow((value) => followed.push(value));
    await control.validate();
    control.setValue('S').setLabel('System').setOptions([]);
    await Promise.resolve();
    control.dispose();
    control.setValue('M');
    await Promise.resolve();
    expect(followed).toEqual([null, 'E', 'S', null]);
  });

  it('refuses what is not offered, can be emptied, and loses a value with its choice', () => {
    const control = new FormFieldControl<string>({ options, value: 'S' });
    expect(control.setValue('X').value).toBe('S');
    expect(control.setValue(null).value).toBe(null);
    control.setValue('S');
    expect(control.setOptions([{ value: 'M', label: 'M' }]).value).toBe(null);
  });

  it('shows the newest answer, whatever the order in which answers come', async () => {
    const answers: ((error: string | null) => void)[] = [];
    const slow: FormValidator = () => new Promise((resolve) => answers.push(resolve));
    const control = new FormFieldControl<string>({ value: 'a', validators: [slow] });
    const first = control.validate();
    control.enter('b');
    const third = control.validate();
    answers[2]?.('wrong now');
    expect(await third).toBe(false);
    answers[0]?.(null);
    answers[1]?.('wrong before');
    expect(await first).toBe(true);
    expect(control.model.errors).toEqual(['wrong now']);

    void control.validate();
    control.setValue('c').clearErrors();
    answers[3]?.('about a value that is gone');
    await Promise.resolve();
    expect(control.model.errors).toEqual([]);
  });

  it('reports every failing check, the missing value first', async () => {
    const control = new FormFieldControl<string>({
      required: true,
      validators: [fails('a'), () => null, fails('b')],
    });
    expect(await control.validate()).toBe(false);
    expect(control.model.errors).toEqual(['validator_notEmpty', 'a', 'b']);
  });

  it('says nothing while it is typed in, also when something else has it checked again', async () => {
    const control = new FormFieldControl<string>({ validators: [onceFinished(fails('too much'))] });
    control.enter('5', typing);
    control.recheck();
    await new Promise(setImmediate);
    expect(control.model.errors).toEqual([]);
    await control.validate();
    control.recheck();
    await new Promise(setImmediate);
    expect(control.model.errors).toEqual(['too much']);
  });

  it.each([
    ['disabled', (c: FormFieldControl<string>) => c.setValue('x').setDisabled(true)],
    ['not enabled', (c: FormFieldControl<string>) => c.setValue('x').setEnabled(false)],
    ['empty and optional', (c: FormFieldControl<string>) => c.setValue('')],
  ])('has nothing to check while %s', async (_, prepare) => {
    const control = prepare(new FormFieldControl<string>({ validators: [fails('a')] }));
    expect([await control.validate(), control.model.errors]).toEqual([true, []]);
  });

  it('goes back to the value it was given, without the errors of the other one', async () => {
    const control = new FormFieldControl<string>({ value: 'a', validators: [fails('wrong')] });
    control.setValue('b');
    await control.validate();
    control.reset();
    expect(control.model).toMatchObject({ value: 'a', errors: [] });
  });

  it('tells listeners each value in order, also when one of them changes it again', async () => {
    const control = new FormFieldControl<string>();
    control.valueChanges.subscribe((value) => value === 'a' && control.setValue('b'));
    const seen = firstValueFrom(control.valueChanges.pipe(take(2), toArray()));
    control.setValue('a');
    expect(await seen).toEqual(['a', 'b']);
  });
});

describe('a group', () => {
  const group = () =>
    new FormControlGroup(
      {
        name: new FormFieldControl<string>({ value: 'Jan' }),
        dates: new FormControlGroup({ from: new FormFieldControl<string>({ required: true }) }, {}),
      },
      {},
    );

  it('gives and takes its values by name, inner groups included', async () => {
    const form = group();
    const changed = firstValueFrom(form.valueChanges);
    const shownBefore = { name: 'Ewa', dates: { from: 'today' }, unknown: 1 };
    form.setValue(shownBefore);
    expect(form.value).toEqual({ name: 'Ewa', dates: { from: 'today' } });
    expect(await changed).toEqual(form.value);
    expect(form.control('dates.from')).toBeUndefined();
  });

  it('checks every field, also after one has failed', async () => {
    const form = group();
    form.controls.name.setValidators([fails('a')]);
    expect(await form.validate()).toBe(false);
    expect(form.controls.dates.controls.from.model.errors).toHaveLength(1);
  });

  it('is ready once all its fields are built, and tells when one cannot be', async () => {
    expect(await group().isReady()).toBe(true);
    const logged = vi.fn();
    const log = logRecords.subscribe(logged);
    const broken = new FormFieldControl<string>({
      optionsLoader: () => Promise.reject(new Error('offline')),
    });
    expect(await new FormControlGroup({ broken }, {}).isReady()).toBe(false);
    expect(broken.snapshot()).toBe(null);
    expect(logged.mock.lastCall?.[0]).toMatchObject({ level: 'WARNING', message: 'Error create input.' });
    log.unsubscribe();

    const loaded = new FormFieldControl<string>({ optionsLoader: async () => options, value: 'S' });
    const form = new FormControlGroup({ loaded });
    const ready = form.isReady();
    form.setReady(true);
    expect([await ready, loaded.value]).toEqual([true, 'S']);
  });

  it('sends once, and takes no input meanwhile', async () => {
    const form = group();
    let finish = () => {};
    const send = vi.fn(() => new Promise<void>((resolve) => (finish = resolve)));
    const first = form.post(send);
    await form.post(send);
    expect(send).toHaveBeenCalledTimes(1);
    expect(form.controls.dates.controls.from.isLocked).toBe(true);
    finish();
    await first;
    expect(form.controls.name.isLocked).toBe(false);
    await expect(form.post(() => Promise.reject(new Error('offline')))).rejects.toThrow();
    expect(form.controls.name.isLocked).toBe(false);
  });

  it('is sent only with all that belongs to its values, and not at all when it has ended', async () => {
    let finish = (_: boolean) => {};
    class Converting extends FormControlGroup {
      override settle() {
        return new Promise<boolean>((resolve) => (finish = resolve));
      }
    }
    const send = vi.fn();
    const outcome = async (settled: boolean, form = new Converting({}, {})) => {
      const sent = form.post(send);
      expect(send).not.toHaveBeenCalled();
      finish(settled);
      await sent;
      return send.mock.calls.splice(0).length;
    };
    expect([await outcome(false), await outcome(true)]).toEqual([0, 1]);
    const ended = new Converting({}, {});
    ended.dispose();
    expect(await outcome(true, ended)).toBe(0);
  });
});

describe('validators', () => {
  it.each<[string, FormValidator<string>, string, string | null]>([
    ['notEmpty', FormValidators.notEmpty, '', 'validator_notEmpty'],
    ['amountLimit', FormValidators.amountLimit, '99999999,99', null],
    ['amountLimit', FormValidators.amountLimit, '100000000,00', 'validator_amountLessThen'],
    ['amountLimit', FormValidators.amountLimit, 'abc', 'validator_amountLessThen'],
    ['max', FormValidators.max(10_000_000), '10000000', null],
    ['max', FormValidators.max(10_000_000), '10000000,01', 'validator_lessThenEqual'],
    ['min', FormValidators.min(0, false), '0,00', 'validator_greaterThen'],
    ['min', FormValidators.min(0, false), '0,01', null],
    ['min', FormValidators.min(0, true), '0', null],
    ['maxLength', FormValidators.maxLength(3), 'abcd', 'validator_maxLengthEqual'],
    ['integer', FormValidators.integer, '1,5', 'validator_int'],
    ['qrChars', FormValidators.qrChars, 'Zażółć 1/2', null],
    ['qrChars', FormValidators.qrChars, 'a\\b', 'validator_qrChars'],
    ['allowedCharacters', FormValidators.allowedCharacters, 'Hans Müller', 'znak: ü'],
    [
      'allowedCharacters',
      FormValidators.allowedCharacters,
      'Zażółć ß u\u0308 👍🏽 ß',
      'znaki: ß u\u0308 👍🏽',
    ],
    ['allowedCharacters', FormValidators.allowedCharacters, 'Jan\u200bNowak', 'validator_illegalChars'],
  ])('%s: %#', async (_, validator, value, expected) => {
    expect(await validator(value, finishedValue)).toBe(expected);
  });

  it('leave a customer in peace who is still typing', async () => {
    const tooLong = FormValidators.maxLength(3);
    expect(await FormValidators.integer('x', typing)).toBe(null);
    expect(await tooLong('abcd', typing)).toBe(null);
    expect(await tooLong('abcd', { ...typing, isGrowing: false })).toBe('validator_maxLengthEqual');
  });
});

describe('notification groups', () => {
  it('turn "all" into what the bank expects and check only what counts', async () => {
    const days = new NotificationScheduleFormGroup();
    expect(days.value).toEqual({ everyday: true, weekdays: [1, 2, 3, 4, 5, 6, 7] });
    expect(await days.setDisabled(true).setDisabled(false).validate()).toBe(true);
    days.setValue({ everyday: false });
    await Promise.resolve();
    expect(days.controls.weekdays.model.errors).toEqual([]);
    expect(await days.validate()).toBe(false);

    const limit = new NotificationLimitFormGroup({}, { value: '500' });
    expect(limit.value).toEqual({ limit: false, amount: '-1' });
    limit.setValue({ limit: true });
    expect(limit.value).toEqual({ limit: true, amount: '500' });
  });

  it('add a typed hour once', async () => {
    const hours = new NotificationHoursFormGroup();
    hours.setValue({ allDay: false });
    await Promise.resolve();
    for (const [typed, kept] of [
      ['7', ''],
      ['7', ''],
      ['8a', ''],
      ['24', '24'],
    ] as const) {
      hours.addHour.setValue(typed);
      await hours.addTypedHour();
      expect(hours.addHour.value).toBe(kept);
    }
    expect(hours.value).toEqual({ allDay: false, hours: [7] });
    expect(hours.addHour.model).toMatchObject({ value: '24', errors: ['validator_lessThenEqual'] });
  });
});

describe('a date range', () => {
  it.each([
    ['2025-03-15T13:00+01:00', 'last7days', '2025-03-09'],
    ['2025-03-15T13:00+01:00', 'last30days', '2025-02-13'],
    // The clocks go forward on 30 March, and back on 26 October.
    ['2025-04-02T13:00+02:00', 'last7days', '2025-03-27'],
    ['2025-10-27T00:30+01:00', 'last7days', '2025-10-21'],
  ] as const)('on %s with %s begins on %s, also on a phone in America', (now, mode, first) => {
    const { TZ } = process.env;
    process.env.TZ = 'America/New_York';
    vi.useFakeTimers({ now: new Date(now) });
    const { rangeDown, rangeUp } = new DateRangeFormGroup().setValue({ mode }).value;
    expect([rangeDown, rangeUp]).toEqual([first, now.slice(0, 10)]);
    vi.useRealTimers();
    process.env.TZ = TZ ?? 'UTC';
  });

  it('keeps dates only for the custom range', () => {
    const range = new DateRangeFormGroup().setValue({ mode: 'custom' });
    expect(range.value).toEqual({ mode: 'empty', rangeDown: null, rangeUp: null });
    const rangeDown = '2025-01-01';
    range.setValue({ mode: 'custom', rangeDown });
    expect(range.value).toEqual({ mode: 'custom', rangeDown, rangeUp: null });
    range.setValue({ mode: 'last7days' });
    expect(range.controls.rangeDown.value).toBe(null);
  });
});
