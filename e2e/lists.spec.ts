import type { Locator, Page } from '@playwright/test';
import { swipe } from './finger.ts';
import { expect, orderTransfer, press, test, typeCode } from './fixtures.ts';
import { expectNoGap, shown } from './operations.ts';

/** With a quick finger, in the middle of the list. */
const fling = (page: Page, distance: number) => {
  const start = distance < 0 ? 600 : 200;
  return swipe(page, { x: 180, y: start }, { x: 180, y: start + distance });
};

/** Which row stands in the middle of the screen, and where; `scrolled` tells how far down in the list that is. */
const look = (rows: Locator) =>
  rows.evaluateAll((all) => {
    const row = all.find((one) => one.getBoundingClientRect().top > 250);
    let list = all[0] ?? document.body;
    while (list.scrollTop === 0 && list.parentElement) list = list.parentElement;
    const place = Math.round(row?.getBoundingClientRect().top ?? 0);
    return { seen: { row: row?.textContent, place }, scrolled: list.scrollTop };
  });

/** The same once the list no longer moves. On a busy machine it may stop for a moment on its way. */
async function lookAtRest(rows: Locator) {
  let last = await look(rows);
  let same = 0;
  await expect(async () => {
    const { scrolled } = last;
    last = await look(rows);
    expect(last.seen.row).toBeTruthy();
    same = last.scrolled === scrolled ? same + 1 : 0;
    expect(same).toBe(3);
  }).toPass({ intervals: [200] });
  return last;
}

/** New rows are above when the customer is further down, and sees the same. */
async function expectNewAbove(rows: Locator, { seen, scrolled }: Awaited<ReturnType<typeof look>>) {
  await expect.poll(async () => (await look(rows)).scrolled).toBeGreaterThan(scrolled);
  expect((await look(rows)).seen).toEqual(seen);
}

test('what was paid is gone from the account at home before a minute has passed', async ({ page, bank }) => {
  const balance = page.getByText(/^[\d ]+,\d\d PLN$/).first();
  const cents = async () => Number((await balance.innerText()).replace(/\D/g, ''));
  const before = await cents();
  bank.manners.bookingDelay = 5;
  await orderTransfer(page, '321,09');
  await press(page, 'PODPISZ I WYŚLIJ');
  await typeCode(page, bank.customer.pin);
  await press(page, 'EKRAN GŁÓWNY');
  await expect.poll(cents, { timeout: 40_000 }).toBe(before - 32109);
});

test('who reads weeks back in his history goes on there while the bank books', async ({ page, bank }) => {
  await page.clock.install();
  await press(page, 'Historia');
  await expect(shown(page)).toHaveCount(10);
  // Nobody has told the application yet: the next page begins one operation later.
  bank.receiveMoney({ account: 'home', amount: 25, title: 'Za bilety' });
  for (let times = 0; times < 4; times++) {
    await fling(page, -400);
    await lookAtRest(shown(page));
    await expectNoGap(page);
  }

  await shown(page).filter({ visible: true }).nth(12).click();
  await press(page, 'Cofnij');
  const before = await lookAtRest(shown(page));
  bank.receiveMoney({ account: 'home', amount: 50, title: 'Za obiad' });
  await page.clock.fastForward(60_000);
  await expectNewAbove(shown(page), before);
  await expectNoGap(page);
});

test('the event centre stays where it is at each message, and says when it is out of date', async ({
  page,
  bank,
}) => {
  for (let number = 1; number <= 20; number++) bank.push({ title: `Wpływ ${number}`, body: 'Jan Nowak' });
  await page.getByRole('button', { name: /Centrum zdarzeń/ }).click();
  const events = page.getByRole('tabpanel').getByRole('button');
  await expect(events.first()).toContainText('Wpływ 20');
  // A page that is still on its way takes no finger.
  await events.first().click({ trial: true });
  await fling(page, -300);
  const before = await lookAtRest(events);
  bank.push({ title: 'Wpływ 21', body: 'Jan Nowak' });
  await expectNewAbove(events, before);

  bank.fail({ kind: 'error', status: 500, path: 'mobile-push', times: Number.POSITIVE_INFINITY });
  const { seen } = await lookAtRest(events);
  bank.push({ title: 'Wpływ 22', body: 'Jan Nowak' });
  const notice = page.getByRole('alert').filter({ hasText: 'Lista może być nieaktualna' });
  await expect(notice).toBeInViewport({ ratio: 1 });
  expect((await look(events)).seen).toEqual(seen);
  bank.faults.length = 0;
  await press(page, 'SPRÓBUJ PONOWNIE');
  await expect(notice).toBeHidden();
  await fling(page, 400);
  await fling(page, 400);
  await expect(events.first()).toContainText('Wpływ 22');

  bank.push({ title: 'Wpływ 23', body: 'Jan Nowak' });
  await expect(events.first()).toContainText('Wpływ 23');
  await expect(events.first()).toBeInViewport();
});

/** Counts the frames from now on in which a list shows a gap where rows belong. */
async function countGaps(page: Page): Promise<() => Promise<number>> {
  const count = await page.evaluateHandle(() => {
    const frames = { withGap: 0 };
    const isGap = (at: Element | null) => at instanceof HTMLElement && at.style.height && !at.hasChildNodes();
    requestAnimationFrame(function look() {
      if ([200, 400, 600].some((y) => isGap(document.elementFromPoint(180, y)))) frames.withGap++;
      requestAnimationFrame(look);
    });
    return frames;
  });
  return () => count.evaluate(({ withGap }) => withGap);
}

test('a list that was flung to its end waits there for the finger, and shows what comes as a whole', async ({
  page,
  bank,
}) => {
  await press(page, 'Historia');
  await expect(shown(page)).toHaveCount(10);
  bank.fail({ kind: 'late', path: 'history', delay: 500, times: Number.POSITIVE_INFINITY });
  const gaps = await countGaps(page);
  for (let times = 0; times < 3; times++) await fling(page, -500);
  const list = page.getByRole('main', { name: 'Historia' });
  const scrolled = () => list.evaluate(({ scrollTop }) => scrollTop);
  // Longer than the movement takes, and several answers of the bank.
  await page.waitForTimeout(1500);
  const before = await scrolled();
  await page.waitForTimeout(2000);
  expect(await scrolled()).toBe(before);
  expect(await gaps()).toBe(0);
});
