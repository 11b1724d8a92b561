import { createElement } from 'react';
import { describe, expect, it } from 'vitest';
import { outerNavigator, screenNavigator } from '../../core/navigation/navigation.ts';
import { type OpenOverlay, openOverlays, showDialog, visiblePage } from './showDialog.ts';

let open: readonly OpenOverlay[] = [];
openOverlays.subscribe((overlays) => {
  open = overlays.filter(({ isOpen }) => isOpen);
});

const page = (name: string) => createElement(name);

describe('showDialog', () => {
  it('answers once, with what the dialog was closed with first', async () => {
    let close!: (answer?: string) => void;
    const answer = showDialog<string>((end) => {
      close = end;
      return 'dialog';
    });
    close('yes');
    close('no');
    expect(await answer).toBe('yes');
    expect(open).toEqual([]);
  });

  it('answers nothing when the page goes on which it was opened', async () => {
    void outerNavigator.push(page('screens'));
    void screenNavigator.push(page('home'));
    void screenNavigator.push(page('details'));
    const answer = showDialog(() => 'dialog');
    void screenNavigator.push(page('help'));
    expect(open).toHaveLength(1);
    void screenNavigator.push(page('login'), { stays: () => false });
    expect(await answer).toBeUndefined();
    expect(open).toEqual([]);
  });

  it('belongs to the screen that asked for it, also when a message lies over that by now', () => {
    void outerNavigator.push(page('message'));
    void showDialog(() => 'dialog');
    expect(open[0]?.page).not.toBe(visiblePage());
    outerNavigator.pop();
    expect(open[0]?.page).toBe(visiblePage());
  });
});
