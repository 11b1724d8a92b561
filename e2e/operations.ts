import type { Page } from '@playwright/test';
import { expect } from './fixtures.ts';

/** The operations of a history that are drawn: all near the screen. */
export const shown = (page: Page) => page.getByRole('button', { name: /Saldo .* PLN$/ });

interface Shown {
  amount: number;
  balance: number;
}

export async function read(page: Page): Promise<Shown[]> {
  const numbers = (text: string) =>
    [...text.matchAll(/(- )?(\d[\d ]*,\d\d)/g)].map(
      ([, minus, digits]) => Number(digits!.replaceAll(' ', '').replace(',', '.')) * (minus ? -1 : 1),
    );
  return (await shown(page).allInnerTexts()).map((text) => {
    const [balance, amount] = numbers(text.slice(text.lastIndexOf('Saldo')).replace(/\s+/g, ' '));
    return { amount: amount!, balance: balance! };
  });
}

/** Every balance follows from the one before, so nothing is missing and nothing is there twice. */
export async function expectNoGap(page: Page): Promise<void> {
  await expect.poll(() => shown(page).count()).toBeGreaterThan(5);
  const operations = await read(page);
  for (const [i, { amount, balance }] of operations.slice(0, -1).entries())
    expect(operations[i + 1]!.balance, `row ${i + 1}`).toBeCloseTo(balance - amount, 2);
}
