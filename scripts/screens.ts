/** Takes the picture of the README anew: three screens of the running application, side by side. */
import { mainMenu, orderTransfer, press, switchBlikOn } from '../e2e/fixtures.ts';
import { onScreen } from './bench/screen.ts';

await onScreen(async ({ browser, page, bank }) => {
  const take = async () => (await page.screenshot({ animations: 'disabled' })).toString('base64');

  await press(page, 'NIE, DZIĘKUJĘ');
  await switchBlikOn(page, bank.customer.pin);
  await press(page, 'Cofnij');
  await press(page, 'Start');
  await page.getByRole('button', { name: /PLN$/ }).first().waitFor();
  const home = await take();

  await press(page, 'Kod BLIK');
  await page.getByText(/^\d{3} \d{3}$/).waitFor();
  const code = await take();

  await press(page, 'Cofnij');
  await mainMenu(page).waitFor();
  await orderTransfer(page, '240');
  const transfer = await take();

  const sheet = await browser.newPage({ viewport: { width: 1200, height: 780 }, deviceScaleFactor: 2 });
  const phones = [home, transfer, code].map((picture) => `<img src="data:image/png;base64,${picture}">`);
  await sheet.setContent(`
    <style>
      body { display: flex; justify-content: space-between; margin: 20px; }
      img { width: 360px; border-radius: 24px; outline: 1px solid #c5c9d6; }
    </style>
    ${phones.join('')}`);
  await sheet.screenshot({ path: 'docs/screens.png', omitBackground: true });
});
