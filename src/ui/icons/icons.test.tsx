import { renderToStaticMarkup } from 'react-dom/server';
import { describe, expect, it } from 'vitest';
import { Icon, lineWidthFor } from './Icon.tsx';

describe('icons', () => {
  it.each([
    [10, 1.4],
    [14, 1.4],
    [15, 1.575],
    [24, 1.75],
    [40, 2.25],
    [45, 2.375],
    [180, 2.5],
  ])('draws an icon of %i with a line of %f', (size, width) => {
    expect(lineWidthFor(size)).toBeCloseTo(width);
  });

  it('keeps the line as wide on the screen as asked, whatever the frame', () => {
    const inFrame = renderToStaticMarkup(
      <Icon name="history" size={28} viewBox="-2 0 28 28" strokeWidth={2} />,
    );
    expect(inFrame).toContain('stroke-width="2"');
    expect(renderToStaticMarkup(<Icon name="bell" size={48} strokeWidth={2} />)).toContain(
      'stroke-width="1"',
    );
  });
});
