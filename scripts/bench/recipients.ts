/** An address book of 5,000 recipients: until it shows, and while the customer looks for one of them. */
import { filter, firstValueFrom } from 'rxjs';
import { encode, makeRecipients } from '../../bank/index.ts';
import { press } from '../../e2e/fixtures.ts';
import { RestRequest } from '../../src/api/restRequest.ts';
import { PageStateContent } from '../../src/core/lists/pageState.ts';
import { RestResponseCache } from '../../src/core/rest/cache.ts';
import { send } from '../../src/core/rest/send.ts';
import { PaymentRecipientBloc } from '../../src/features/recipients/paymentRecipientBloc.ts';
import { orderTypes } from '../../src/models/orders.ts';
import { openCustomersWorld } from '../../test/world.ts';
import { longestFrame } from './frames.ts';
import { type Measurement, timeOf } from './measurement.ts';
import { onScreen } from './screen.ts';

const count = 5000;
const json = encode({ count, summary: [], templates: makeRecipients(count) });
const addressBook = { kind: 'answer', path: 'templates', json, times: Number.POSITIVE_INFINITY } as const;

export async function recipients(): Promise<Measurement[]> {
  return [
    {
      name: `${count} recipients in their list, against the bare call`,
      value: await timeToShow(),
      unit: '×',
      aim: 1.5,
    },
    {
      name: `longest frame while ${count} recipients are searched`,
      value: await frameOfSearch(),
      unit: 'ms',
      aim: 16.7,
    },
  ];
}

async function timeToShow(): Promise<number> {
  const world = await openCustomersWorld();
  world.bank.fail(addressBook);
  const between = () => RestResponseCache.clear();
  const call = await timeOf(() => send(RestRequest.create('templates', 'text')), { between });
  const list = await timeOf(showList, { between });
  await world.close();
  return list / call;
}

async function showList(): Promise<void> {
  const list = new PaymentRecipientBloc([orderTypes.domestic]);
  void list.loadNextPageIfAllowed();
  await firstValueFrom(list.stateStream.pipe(filter((state) => state instanceof PageStateContent)));
  list.dispose();
}

const frameOfSearch = (): Promise<number> =>
  onScreen(async ({ browser, page, bank }) => {
    bank.fail(addressBook);
    await press(page, 'Przelew');
    await press(page, 'Odbiorcy');
    const search = page.getByRole('textbox', { name: 'Wyszukaj odbiorcę' });
    await page.getByRole('button', { name: /^Mama 2 / }).waitFor();
    await page.waitForTimeout(1000);
    return longestFrame(browser, page, async () => {
      await search.pressSequentially('michał 44', { delay: 60 });
      for (let left = 9; left > 0; left--) await search.press('Backspace', { delay: 60 });
    });
  });
