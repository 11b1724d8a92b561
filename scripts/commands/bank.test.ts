/*
 * Gives commands to a running bank over HTTP, as the terminal does, and checks what they did
 * through a logged-in client or on the bank itself. One bank, one client and one control folder
 * serve the whole file, so what a test changes stays for those after it. A test that alters the
 * bank's behaviour therefore has to leave it as it was: the manners are written back, and the
 * failures are used up.
 */
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { BankClient } from '../../bank/client.ts';
import { type Bank, startBank } from '../../bank/index.ts';
import { bankCommands } from './bank.ts';
import { openControl } from './control.ts';

const folder = mkdtempSync(join(tmpdir(), 'bank-'));
let bank: Bank;
let phone: BankClient;
let closeControl: () => Promise<void>;

beforeAll(async () => {
  bank = await startBank();
  closeControl = await openControl(folder, bank, bankCommands);
  phone = new BankClient(bank);
  await phone.activate();
  await phone.logIn();
});
afterAll(async () => {
  // The control ends before the bank on which its commands act. The folder goes last, because
  // ending the control still removes a file from it.
  await closeControl();
  await bank.close();
  rmSync(folder, { recursive: true });
});

/**
 * Puts the success of the answer before its text, "true …" or "false …", so that one pattern
 * checks both. Address and key come from the file that the control wrote, so the control must be
 * open.
 */
async function tell(...command: string[]): Promise<string> {
  const { address, key } = JSON.parse(readFileSync(join(folder, 'control.json'), 'utf8'));
  const headers = { Authorization: `Bearer ${key}` };
  const answer = await fetch(address, { method: 'POST', headers, body: JSON.stringify(command) });
  return `${answer.ok} ${await answer.text()}`;
}

const latestMessage = async () => (await phone.get('mobile-push?page=1,10')).json.results[0];

it('books money that arrives and tells the phone', async () => {
  const before = (await phone.get('accounts')).json.accounts[1].balance;
  expect(await tell('transfer', '25,50', 'savings', 'Prezent')).toMatch(/^true Oszczędności/);
  expect((await phone.get('accounts')).json.accounts[1].balance).toBeCloseTo(before + 25.5, 2);
  expect((await phone.get('history?page=1,10')).json.history[0]).toMatchObject({
    title: 'Prezent',
    amount: 25.5,
  });
  expect(await latestMessage()).toMatchObject({ title: 'Wpływ na rachunek' });
  expect(await tell('transfer', '-5')).toMatch(/^false The amount/);
  // Every object inherits `constructor`, so this fails only as long as the command looks at own
  // keys.
  expect(await tell('transfer', '5', 'constructor')).toMatch(/^false The accounts/);
});

it('lets a colleague change what the company has not sent yet', async () => {
  // The `\s` matches a no-break space between the thousands, too.
  expect(await tell('colleague')).toMatch(/^true 871001 {2}FV 4417, glina szamotowa {2}2\s416,80 PLN\n/);
  expect(await tell('colleague', 'change', '871001', '5,50')).toContain('szamotowa  5,50 PLN\n');
  expect(await tell('colleague', 'delete', '871001')).not.toContain('871001');
  expect(await tell('colleague', 'delete', '871001')).toMatch(/^false Nothing/);
  expect(await tell('colleague', 'add', '871002', '5')).toMatch(/^false 871002 is no package/);
});

it('has the manners that it is told to have', async () => {
  // A copy, because the command changes `bank.manners` in place; the object itself would equal
  // itself after any change.
  const usual = { ...bank.manners };
  expect(await tell('manner', 'bookingDelay', '2.5')).toContain('bookingDelay 2.5');
  await tell('manner', 'refusal', 'Brak środków.');
  await tell('manner', 'leavesOut', 'mobileActions,correctCount');
  expect(bank.manners).toEqual({
    ...usual,
    bookingDelay: 2.5,
    refusal: 'Brak środków.',
    leavesOut: ['mobileActions', 'correctCount'],
  });
  // As text, null becomes "null" and a list its items with commas between; the command has to turn
  // both back.
  for (const [name, value] of Object.entries(usual)) await tell('manner', name, String(value));
  expect(bank.manners).toEqual(usual);
  expect(await tell('manner', 'bookingDelay', 'soon')).toMatch(/^false As a rule/);
  expect(await tell('manner', 'constructor', '3')).toMatch(/^false The manners/);
});

it('makes calls fail as often as told', async () => {
  await tell('fail', 'error', 'path=accounts', 'status=503', 'times=2');
  const statuses = [];
  // The call for the history comes first to show that another path uses up none of the two
  // failures.
  for (const path of ['history', 'accounts', 'accounts', 'accounts'])
    statuses.push((await phone.get(path)).status);
  expect(statuses).toEqual([200, 503, 503, 200]);
  expect(await tell('fail', 'sometimes')).toMatch(/^false The kinds/);
});
