import { expect } from '@playwright/test';
import { test } from './kitTest.ts';

test('a new PIN is typed after the old one, and twice', async ({ open }) => {
  const page = await open('pin');
  const type = (code: string) => page.keyboard.type(code);
  const inSight = (label: string) =>
    expect(page.getByText(label, { exact: true })).toBeInViewport({ ratio: 1 });
  const typed = page.getByRole('status').filter({ hasText: 'Wpisane cyfry' });
  await inSight('Podaj obecny kod PIN');
  await type('111111');
  await inSight('Podaj nowy kod PIN');
  await type('222222');
  await inSight('Powtórz nowy kod PIN');
  await type('222223');
  await inSight('Podaj nowy kod PIN');
  await expect(typed).toHaveText('Wpisane cyfry: 0 z 6');
  // Back over the edge of the empty code, into the one before it.
  await page.getByRole('button', { name: 'Usuń cyfrę' }).click();
  await inSight('Podaj obecny kod PIN');
  await expect(typed).toHaveText('Wpisane cyfry: 5 z 6');
  await type('1222222');
  await inSight('Powtórz nowy kod PIN');
  await type('222222');
  await expect(page.getByText('111111 → 222222')).toBeVisible();
});

test('two thumbs lose no digit', async ({ open }) => {
  const page = await open('pin');
  const screen = await page.context().newCDPSession(page);
  const onDigit = async (id: number) => {
    const { x, y } = (await page.getByRole('button', { name: String(id), exact: true }).boundingBox())!;
    return { id, x: x + 20, y: y + 20 };
  };
  const thumbs = [await onDigit(1), await onDigit(2)];
  const touch = (type: 'touchStart' | 'touchEnd', thumb: number) =>
    screen.send('Input.dispatchTouchEvent', { type, touchPoints: [thumbs[thumb]!] });
  await touch('touchStart', 0);
  for (const thumb of [1, 0, 1, 0]) {
    await touch('touchStart', thumb);
    await touch('touchEnd', 1 - thumb);
  }
  await expect(page.getByText('Wpisane cyfry: 5 z 6')).toBeAttached();
});
