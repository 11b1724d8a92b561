import { basename } from 'node:path';
import { afterAll, beforeAll, beforeEach, describe, expect, it } from 'vitest';
import { openWorld, type World } from '../../../test/world.ts';
import { fetchOperationConfirmation } from '../../api/documents.ts';
import { RestRequest } from '../../api/restRequest.ts';
import { appContext } from '../../core/appContext.ts';
import { logRecords } from '../../core/log.ts';
import { RestResponseCache } from '../../core/rest/cache.ts';
import { send } from '../../core/rest/send.ts';
import { setTranslations, TranslationMap } from '../../core/translate.ts';
import { HistoryListResponse } from '../../models/history.ts';
import { host, installHost } from '../../platform/host.ts';
import { snackBar } from '../dialogs/snackBar.ts';
import { copyText } from './copyText.ts';
import { attachmentName, documentName, openDocument } from './openDocument.ts';
import { mailLink, openLink, phoneLink } from './openLink.ts';

let world: World;
let opened: string[];

beforeAll(async () => {
  world = await openWorld();
  await world.activate();
  await world.logIn();
  opened = world.phone.outside.opened;
});
afterAll(() => world.close());
beforeEach(() => {
  opened.length = 0;
});

describe('links', () => {
  it.each([
    ['https://bank.pl/oferta?id=1#lokaty', 'https://bank.pl/oferta?id=1#lokaty'],
    ['HTTP://bank.pl', 'http://bank.pl/'],
    [phoneLink('+48 22 123 45 67'), 'tel:+48221234567'],
    [mailLink(' biuro@bank.pl '), 'mailto:biuro@bank.pl'],
    [mailLink('biuro@bank.pl?bcc=obcy@x.pl'), 'mailto:biuro@bank.pl%3Fbcc%3Dobcy@x.pl'],
    ['geo:52.2297,21.0122', 'geo:52.2297,21.0122'],
  ])('%s opens outside', async (address, target) => {
    await openLink(address);
    expect(opened).toEqual([target]);
  });

  it.each([
    'javascript:alert(1)',
    ' java\nscript:alert(1)',
    'data:text/html,<script>alert(1)</script>',
    'vbscript:msgbox(1)',
    'file:///data/data/bank/preferences.json',
    'content://contacts/people',
    'intent://pay#Intent;scheme=blik;end',
    'blob:https://bank.pl/1',
    'market://details?id=obca.aplikacja',
    '//bank.pl',
    '/host?key=1',
    '#',
    '',
    phoneLink('*21*600700800#'),
    'tel:%2a%2306%23',
  ])('%j opens nothing', async (address) => {
    await expect(openLink(address)).rejects.toThrow('Cannot open');
    expect(opened).toEqual([]);
  });
});

describe('documents', () => {
  async function confirmation(): Promise<string> {
    const { data: history } = await send(RestRequest.create('history', HistoryListResponse));
    const { data } = await send(fetchOperationConfirmation(history!.history![0]!.decreeId!));
    return data!.url!;
  }

  it('are fetched from the bank without a word about the customer, and shown', async () => {
    await openDocument(await confirmation(), 'inna nazwa');
    await openDocument(await confirmation(), 'Regulamin kont.pdf', { keepName: true });
    expect(opened.map((file) => basename(file))).toEqual(['potwierdzenie.pdf', 'Regulamin kont.pdf']);
    expect(world.bank.requests.at(-1)?.headerNames).toEqual(['Host', 'Connection']);
  });

  it('stay closed when something else came, or over an open line, or after the session', async () => {
    const address = await confirmation();
    world.bank.faults.push({ kind: 'html', path: new URL(address).pathname.slice(1) });
    await expect(openDocument(address, null)).rejects.toThrow('no PDF');
    const original = host();
    world.phoneAnswers('send', () => Promise.reject(new Error('An open line was asked.')));
    await expect(openDocument(address.replace('https', 'http'), null)).rejects.toThrow('https');
    installHost(original);
    const late = openDocument(address, null);
    RestResponseCache.clear();
    await late;
    expect(opened).toEqual([]);
  });

  it.each([
    ['potwierdzenie.pdf', 'potwierdzenie.pdf'],
    ['Umowa.PDF.exe', 'Umowa.exe.pdf'],
    ['../../lib/main.js', '_.._lib_main.js.pdf'],
    ['..\\..\\x', '_.._x.pdf'],
    ['a\u0000b\u202efdp.exe', 'a_b_fdp.exe.pdf'],
    ['Opłaty i prowizje 2026/27', 'Opłaty i prowizje 2026_27.pdf'],
    [' ... ', 'potwierdzenie.pdf'],
    [null, 'potwierdzenie.pdf'],
    ['ż'.repeat(300), `${'ż'.repeat(100)}.pdf`],
  ])('named %j are kept as %s', (name, file) => {
    expect(documentName([name])).toBe(file);
  });

  const word = 'PK\u0003\u0004 <html>';
  const page = '<!DOCTYPE html><html><p>Spróbuj później.</p></html>';
  it.each([
    ['Umowa.docx', 'docx', word, 'Umowa.docx'],
    ['Umowa.docx', '.DOC', word, 'Umowa.docx.doc'],
    ['Umowa', '../sh', word, 'Umowa.sh'],
    ['Umowa', 'docx', page, null],
    ['Umowa', 'docx', '\n<p>Spróbuj później.</p>', null],
    ['Umowa', 'htm', page, 'Umowa.htm'],
    ['Umowa', null, word, null],
    ['Umowa', '.', '%PDF-1.4', 'Umowa.pdf'],
  ])('of any kind: %s as %j holding %j is opened as %s', async (title, extension, content, file) => {
    const original = host();
    world.phoneAnswers('send', (_, options) => {
      const headers = [['Content-Type', content.includes('<p>') ? 'text/html' : 'application/octet-stream']];
      options?.onPart?.({ status: 200, reason: 'OK', headers });
      options?.onPart?.(new TextEncoder().encode(content));
      return null;
    });
    const { hostname } = new URL(appContext().bank!.baseAddress);
    const opening = openDocument(`https://${hostname}/a`, title, { extension });
    if (file) await opening;
    else await expect(opening).rejects.toThrow('no ');
    expect(opened.map((path) => basename(path))).toEqual(file ? [file] : []);
    installHost(original);
  });

  it('that nobody waits for any more are neither fetched to the end nor shown', async () => {
    const address = await confirmation();
    const waiting = new AbortController();
    world.bank.faults.push({ kind: 'late', delay: 60_000, path: new URL(address).pathname.slice(1) });
    const opening = openDocument(address, null, { left: waiting.signal });
    const asked = world.bank.requests.length;
    await expect.poll(() => world.bank.requests.length).toBeGreaterThan(asked);
    waiting.abort();
    await expect(opening).rejects.toThrow();
    expect(opened).toEqual([]);
  });

  it.each([
    ['attachment; filename="wyciąg; maj.pdf"', 'wyciąg; maj.pdf'],
    ['inline;FileName = plik.pdf ; size=1', 'plik.pdf'],
    ['attachment', null],
    [undefined, null],
  ])('%s names %s', (disposition, name) => {
    expect(attachmentName(disposition)).toBe(name);
  });
});

it('copies a text without writing it to the log', async () => {
  const notices: (string | undefined)[] = [];
  const logged: string[] = [];
  const subscription = snackBar.subscribe((notice) => notices.push(notice?.text));
  subscription.add(
    logRecords.subscribe(({ level, message, error }) => logged.push(`${level} ${message} ${error}`)),
  );
  setTranslations(new TranslationMap('pl', { copied_to_clipboard_label: 'Skopiowano' }));
  await copyText('123456');
  expect([world.phone.outside.clipboard, notices]).toEqual(['123456', [undefined, 'Skopiowano']]);

  world.phoneAnswers('write', () => Promise.reject(new Error('no clipboard')));
  await copyText('654321');
  expect([notices.length, logged]).toEqual([2, ['SEVERE Error while copy : Error: no clipboard']]);
  subscription.unsubscribe();
});
