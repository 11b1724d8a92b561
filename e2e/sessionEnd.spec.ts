/*
 * Ends the session or the whole application around the moment when a signed order gets its answer,
 * and checks that the customer still learns how things stand. Late answers to the request that
 * finishes an authorization open the gap, and `phone.lifecycle` sends the application away and
 * brings it back. The order of steps matters: the tests first see that the bank has been asked,
 * and only then end the session. The last two tests do the same with approvals, from a notice and
 * from the event centre.
 */
import { expect, orderTransfer, press, readAndGoBack, test, typeCode } from './fixtures.ts';

// An application that ends is tried after the result alone; a session is tried on both sides of
// it.
for (const [end, comes] of [
  ['session', 'before'],
  ['session', 'after'],
  ['application', 'after'],
])
  test(`who pays and leaves, and whose ${end} ends ${comes} the result, reads where to look`, async ({
    page,
    bank,
    phone,
  }) => {
    await orderTransfer(page, '20');
    await press(page, 'PODPISZ I WYŚLIJ');
    // Five seconds leave time to pause and to end the session while the answer is still on its
    // way, which is the case "before".
    bank.fail({ kind: 'late', delay: 5000, path: 'authorization/*/finish' });
    await typeCode(page, bank.customer.pin);
    // Makes sure that the bank has the order. Without it the phone might pause before anything was
    // sent, and there would be nothing to be unsure about.
    await expect.poll(() => bank.carriedOut().asked).toBe(1);
    phone.lifecycle('paused');
    // The result comes while nobody reads it.
    if (comes === 'after')
      await expect(page.getByRole('heading', { name: 'Przelew został wysłany' })).toBeVisible();
    if (end === 'session') {
      bank.expireSessions();
      phone.lifecycle('resumed');
    } else await page.reload();
    // The same warning comes under two titles, depending on whether the application lived on or
    // was started anew.
    const title = end === 'session' ? 'Sesja' : 'Ostatnia operacja';
    await expect(page.getByRole('dialog', { name: title })).toContainText(
      'Nie wiemy, czy bank wykonał Twoją ostatnią operację. Sprawdź zlecenia i historię',
    );
  });

test('a notice opens its approval although the session is found to have ended', async ({
  page,
  bank,
  phone,
}) => {
  phone.lifecycle('paused');
  // The session ends while the application is in the background, so it finds out only after the
  // notice has been tapped.
  bank.expireSessions();
  bank.orderInWeb({ title: 'Zaufany odbiorca', text: 'Halina Maj' });
  await expect.poll(() => phone.tray.length).toBe(1);
  phone.tap(phone.tray[0]!);
  await press(page, 'ZATWIERDŹ');
  await typeCode(page, bank.customer.pin);
  await expect(page.getByRole('heading', { name: 'Autoryzacja została zaakceptowana' })).toBeVisible();
  await press(page, 'ZAKOŃCZ');
  // The news of the ended session waits until the approval is done and closed, and is not dropped.
  await expect(page.getByRole('dialog', { name: 'Sesja' })).toBeVisible();
});

test('what is approved from the event centre tells its end though the session ends meanwhile', async ({
  page,
  bank,
  phone,
}) => {
  bank.orderInWeb({ title: 'Zaufany odbiorca', text: 'Halina Maj' });
  await expect(page.getByRole('heading', { name: 'Szczegóły autoryzacji' })).toBeFocused();
  // The approval opens by itself. It is left undecided here, so that it can be reached through the
  // event centre.
  await readAndGoBack(page);
  await page.getByRole('button', { name: /Centrum zdarzeń/ }).click();
  await page.getByRole('button', { name: /^Zaufany odbiorca/ }).click();
  await press(page, 'ZATWIERDŹ');
  bank.fail({ kind: 'late', delay: 3000, path: 'authorization/*/finish' });
  await typeCode(page, bank.customer.pin);
  // The approval must have reached the bank before the session ends; its answer then comes three
  // seconds late, into an application whose session is gone.
  await expect.poll(() => bank.requests.at(-1)?.path).toMatch(/finish$/);
  bank.expireSessions();
  phone.lifecycle('paused');
  phone.lifecycle('resumed');
  await expect(page.getByRole('heading', { name: 'Autoryzacja została zaakceptowana' })).toBeVisible();
  await press(page, 'ZAKOŃCZ');
  await expect(page.getByRole('dialog', { name: 'Sesja' })).toBeVisible();
});
