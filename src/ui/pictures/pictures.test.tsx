import { readdirSync } from 'node:fs';
import { renderToStaticMarkup } from 'react-dom/server';
import { expect, it } from 'vitest';
import { Picture } from './Picture.tsx';

it('draws a picture by the path of its file, also where a record calls it a bitmap', () => {
  const svg = renderToStaticMarkup(<Picture path="resources/images/logo_blik.svg" label="BLIK" />);
  expect(svg).toMatch(/^<svg viewBox="0 0 36 36".*aria-label="BLIK".*<circle/s);
  expect(renderToStaticMarkup(<Picture path="resources/images/logo_blik.png" label="BLIK" />)).toBe(svg);
  expect(renderToStaticMarkup(<Picture path="resources/images/constructor" />)).toBe('');
});

it('holds every picture that lies in the folder', () => {
  const files = readdirSync('src/resources/images', { recursive: true, encoding: 'utf8' });
  const missing = files
    .filter((file) => file.endsWith('.svg'))
    .filter((file) => !renderToStaticMarkup(<Picture path={`resources/images/${file}`} />));
  expect(missing).toEqual([]);
});
