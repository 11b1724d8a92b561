/** The names of the characters from 160 on. */
const latin =
  'nbsp iexcl cent pound curren yen brvbar sect uml copy ordf laquo not shy reg macr deg plusmn sup2 sup3 acute micro para middot cedil sup1 ordm raquo frac14 frac12 frac34 iquest Agrave Aacute Acirc Atilde Auml Aring AElig Ccedil Egrave Eacute Ecirc Euml Igrave Iacute Icirc Iuml ETH Ntilde Ograve Oacute Ocirc Otilde Ouml times Oslash Ugrave Uacute Ucirc Uuml Yacute THORN szlig agrave aacute acirc atilde auml aring aelig ccedil egrave eacute ecirc euml igrave iacute icirc iuml eth ntilde ograve oacute ocirc otilde ouml divide oslash ugrave uacute ucirc uuml yacute thorn yuml';

/** Other characters that editors write by name, each before its name. */
const others =
  '&amp <lt >gt "quot \'apos ąaogon ĄAogon ćcacute ĆCacute ęeogon ĘEogon łlstrok ŁLstrok ńnacute ŃNacute śsacute ŚSacute źzacute ŹZacute żzdot ŻZdot –ndash —mdash ‘lsquo ’rsquo ‚sbquo “ldquo ”rdquo „bdquo ‹lsaquo ›rsaquo †dagger •bull …hellip ‰permil ′prime ″Prime €euro ™trade ←larr ↑uarr →rarr ↓darr −minus ≈asymp ≠ne ≤le ≥ge ∞infin';

/** The characters from 128 to 159 as browsers read their numbers, which old editors took from Windows. */
const windows = '€ ‚ƒ„…†‡ˆ‰Š‹Œ Ž  ‘’“”•–—˜™š›œ žŸ';

const named = new Map([
  ...latin.split(' ').map((name, i) => [name, String.fromCharCode(160 + i)] as const),
  ...others.split(' ').map((entry) => [entry.slice(1), entry.slice(0, 1)] as const),
  ...['ensp', 'emsp', 'thinsp'].map((name) => [name, ' '] as const),
]);

/** Reads what HTML writes in place of a character, such as "&oacute;". What is not known stays as it is. */
export const decodeEntities = (html: string): string =>
  html.replace(/&(#?\w+);/g, (entity, name: string) => {
    if (!name.startsWith('#')) return named.get(name) ?? entity;
    const code = Number(name.slice(1).replace(/^x/i, '0x'));
    if (!(code > 0 && code <= 0x10ffff)) return entity;
    return windows[code - 128] ?? String.fromCodePoint(code);
  });
