/** How a box shows its value while it is typed, with blanks and signs that belong to the picture only. */
export interface InputMask {
  /** The characters that are drawn but are no part of the value; with the flag "g". */
  readonly drawn: RegExp;
  /** Whether a value may stand in the box; an edit that leads to another one does nothing. */
  accepts(value: string): boolean;
  show(value: string): string;
  /** The value that a text pasted into the whole box means, or nothing when that is not certain. */
  readPasted(text: string): string | null;
}

export interface BoxText {
  readonly text: string;
  readonly caret: number;
}

/** For boxes that show what is typed. */
export const noMask: InputMask = {
  drawn: /(?!)/g,
  accepts: () => true,
  show: (value) => value,
  readPasted: (text) => text,
};

/** What the box shows after the browser changed its text from `before` to `now`. */
export function applyEdit(mask: InputMask, before: string, now: BoxText, inputType = ''): BoxText {
  const bare = (text: string) => text.replace(mask.drawn, '');
  let { text, caret } = now;
  if (inputType.startsWith('delete') && text !== before && bare(text) === bare(before)) {
    // Only a drawn character went: the customer means the one next to it.
    if (!inputType.endsWith('Forward')) caret = Math.max(caret - 1, 0);
    text = text.slice(0, caret) + text.slice(caret + 1);
  }
  const value = bare(text);
  if (!mask.accepts(value)) {
    // The phone's keyboard pastes, too, without saying so.
    const pasted = before === '' ? mask.readPasted(now.text) : null;
    if (pasted !== null) return atEnd(mask.show(pasted));
    const afterCaret = now.text.length - now.caret;
    return { text: before, caret: Math.max(before.length - afterCaret, 0) };
  }
  const shown = mask.show(value);
  // The country of a phone number is left out, and it stood in front.
  const left = value.length - bare(shown).length;
  return { text: shown, caret: positionAfter(shown, bare(text.slice(0, caret)).length - left, mask.drawn) };
}

export function atEnd(text: string): BoxText {
  return { text, caret: text.length };
}

/** Where the caret stands behind so many characters of the value. */
function positionAfter(shown: string, characters: number, drawn: RegExp): number {
  let position = 0;
  for (let left = characters; left > 0 && position < shown.length; position++)
    if (shown[position]?.replace(drawn, '')) left--;
  return position;
}

/** A mask of digits, such as "00 0000 0000". */
export function digitMask(pattern: string): InputMask {
  const length = pattern.replace(/[^0]/g, '').length;
  const drawn = /\D/g;
  return {
    drawn,
    accepts: (value) => value.length <= length,
    show(value) {
      let shown = '';
      let next = 0;
      for (const place of pattern) {
        if (next >= value.length) break;
        shown += place === '0' ? value[next++] : place;
      }
      // A number that is too long is wrong, and nobody should take it for another.
      return shown + value.slice(next);
    },
    readPasted(text) {
      const digits = text.replace(drawn, '');
      return digits.length <= length && digits ? digits : null;
    },
  };
}
