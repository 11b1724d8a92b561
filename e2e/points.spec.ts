/*
 * Opens the map of branches and cash machines in a browser and follows it out to the phone's own
 * applications. The tests reach the map through `openPoints`, and those that need the lists unfold
 * the panel with the button that `panelHead` finds. Navigation and telephone addresses are read
 * from `phone.outside.opened`, while position and permission are set in `phone.whereabouts` before
 * the map opens. The last test replaces the map's style and looks at the request that reaches the
 * bank for the map's data.
 */
import type { Page } from '@playwright/test';
import { expect, press, test } from './fixtures.ts';

// A map that flies is hard work for a computer that draws it without a graphics card.
test.use({ start: 'activated', contextOptions: { reducedMotion: 'reduce' } });

const openPoints = (page: Page) => press(page, 'PLACÓWKI I BANKOMATY');
/**
 * Matches the beginning alone, because the same button also holds the labels for showing the list
 * and the map.
 */
const panelHead = (page: Page) => page.getByRole('button', { name: /^W Twojej okolicy/ });

test('from the map to a cash machine near by and on the way there, or to one among several', async ({
  page,
  phone,
}) => {
  await openPoints(page);
  await press(page, 'Bankomat, Bank Lipowy, Rynek Podgórski 3');
  await press(page, 'NAWIGUJ');
  await press(page, 'Pieszo');
  // The whole list is compared, so a second address opened by mistake would fail here as well. The
  // mode `w` stands for the choice made with "Pieszo".
  await expect.poll(() => phone.outside.opened).toEqual(['google.navigation:q=50.0433,19.9492&mode=w']);

  // From farther away one marker stands for several places.
  const map = page.getByRole('region', { name: 'Mapa' });
  for (let step = 0; step < 3; step++) await map.press('-');
  // Polish says "miejsca" for two, three or four and "miejsc" from five on, so this finds a marker
  // for a small group.
  await page
    .getByRole('button', { name: /^\d miejsca$/ })
    .first()
    .click();
  await press(page, 'POKAŻ');
  await expect(page.getByRole('heading', { name: 'Wiele miejsc' })).toBeVisible();
  await page
    .getByRole('button', { name: /^Bank Lipowy/ })
    .last()
    .click();
  await expect(page.getByRole('heading', { name: 'Szczegóły' })).toBeVisible();
});

test('from the lists to a branch in another town, and to its telephone', async ({ page, phone }) => {
  await openPoints(page);
  const marks = page.locator('.maplibregl-canvas-container').getByRole('button');
  // `count()` does not wait, so without this line the number could be taken before a marker is
  // drawn. It is compared again at the end.
  await marks.first().waitFor();
  const count = await marks.count();
  await panelHead(page).click();
  await page.getByRole('tab', { name: 'Placówki' }).click();
  const nearest = page.getByRole('button', { name: /^Oddział Kraków/ }).first();
  const search = page.getByRole('textbox', { name: 'Wyszukaj' });
  // The low window leaves about as much room as a phone does above its keyboard.
  const withKeyboard = { width: 360, height: 420 };
  await page.setViewportSize(withKeyboard);
  await search.fill('wieliczka');
  await expect(nearest).toBeHidden();
  await press(page, 'Wyczyść');
  await expect(nearest).toBeInViewport();
  // The wheel turns whatever lies under the pointer, so the pointer has to be over the list first.
  // Scrolling the nearest branch away proves that the next search brings its result into view from
  // a scrolled list.
  await page.getByRole('tabpanel').hover();
  await page.mouse.wheel(0, 500);
  await expect(nearest).not.toBeInViewport();
  // As phones write a word that they have suggested.
  await search.fill('szczecin ');
  const branch = page.getByRole('button', { name: /^Oddział Szczecin .* km$/ }).first();
  await expect(branch).toBeInViewport();
  await expect(nearest).toBeHidden();
  await page.setViewportSize({ width: 360, height: 740 });
  await branch.click();
  await press(page, 'ZADZWOŃ');
  await expect.poll(() => phone.outside.opened.at(-1)).toMatch(/^tel:12000\d{4}$/);
  await press(page, 'Cofnij');
  // The panel gives way to the map before the page goes.
  await press(page, 'Cofnij');
  await expect(panelHead(page)).toHaveAttribute('aria-expanded', 'false');
  // As many markers as at the start: neither the search nor the visit to a distant branch has
  // thinned out the map.
  await expect(marks).toHaveCount(count);
});

test('without a position the whole country is there, and the lists say nothing of distances', async ({
  page,
  phone,
}) => {
  // Has to come before the map opens, which is when the position matters.
  phone.whereabouts.permission = 'denied';
  await openPoints(page);
  // The exact text leaves no room for a count or a distance between the labels.
  await expect(panelHead(page)).toHaveText('W Twojej okolicyPokaż listęPokaż mapę');
  await expect(page.getByRole('button', { name: /^\d+ miejsc$/ })).not.toHaveCount(0);
  await panelHead(page).click();
  // Rules out both units at the end of the name, "350 m" as well as "2,4 km".
  await expect(page.getByRole('button', { name: /^Bank Lipowy/ }).first()).not.toContainText(/ k?m$/);
});

test('who is far away sees himself, and the list names what is nearest', async ({ page, phone }) => {
  phone.whereabouts.position = { latitude: 38.72, longitude: -9.14 };
  await openPoints(page);
  // The drawing is found by its `viewBox`, so a change of the icon's size has to be repeated here.
  await expect(page.locator('main svg[viewBox="0 0 44 56"]')).toBeInViewport();
  await panelHead(page).click();
  await expect(page.getByRole('button', { name: / km$/ }).first()).toBeVisible();
});

test.describe("with the bank's own map", () => {
  const style = (address: string) => ({
    version: 8,
    sources: {
      town: { type: 'geojson', data: `${address}/town.json`, attribution: '© <b>Mapy Lipowe</b>' },
    },
    layers: [{ id: 'town', type: 'fill', source: 'town' }],
  });

  // Extends the fixtures for this one test: the outer `bank` is taken, given its own map, and
  // handed on by `use`. Both documents are in place before the body of the test begins.
  test.extend({
    bank: async ({ bank }, use) => {
      const address = `https://localhost:${bank.settings.configurationPort}/documents`;
      Object.assign(bank.settings, { mapStyle: `${address}/map.json` });
      bank.fail({ kind: 'answer', path: 'documents/map.json', json: style(address) });
      // An empty collection is enough, since the test looks at the attribution and the request and
      // not at shapes.
      bank.fail({
        kind: 'answer',
        path: 'documents/town.json',
        json: { type: 'FeatureCollection', features: [] },
      });
      await use(bank);
    },
  })('the host fetches it, and tells nobody whose phone it is', async ({ page, bank }) => {
    await openPoints(page);
    await expect(page.getByText('Mapy Lipowe')).toBeVisible();
    // Until the request arrives the value is undefined and the poll goes on. The comparison is
    // exact, so a cookie, a user agent or a language among the headers would fail it.
    await expect
      .poll(() => bank.requests.find(({ path }) => path === 'documents/town.json')?.headerNames)
      .toEqual(['Host', 'Connection']);
  });
});
