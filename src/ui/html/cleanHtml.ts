import DOMPurify, { type Config } from 'dompurify';
import { keepStraight, typeset } from '../format/texts.ts';

/** What lists and tables need to count and to join cells. */
const numbering = ['type', 'start', 'colspan', 'rowspan'];

const config: Config & { RETURN_DOM_FRAGMENT: true } = {
  ALLOWED_TAGS: [
    ...['p', 'div', 'span', 'br', 'hr', 'blockquote', 'pre', 'h1', 'h2', 'h3', 'h4', 'h5', 'h6'],
    ...['b', 'strong', 'i', 'em', 'u', 's', 'sub', 'sup', 'small', 'a'],
    ...['ul', 'ol', 'li', 'dl', 'dt', 'dd'],
    ...['table', 'caption', 'thead', 'tbody', 'tfoot', 'tr', 'th', 'td'],
  ],
  ALLOWED_ATTR: ['href', ...numbering],
  ADD_URI_SAFE_ATTR: numbering,
  ALLOW_DATA_ATTR: false,
  ALLOW_ARIA_ATTR: false,
  ALLOWED_URI_REGEXP: /^(?:https?|mailto|tel):/i,
  RETURN_DOM_FRAGMENT: true,
};

/** What is left of a text from the bank: its words, their formatting, and links that are safe to follow. */
export function cleanHtml(html: string): DocumentFragment {
  const clean = DOMPurify.sanitize(html, config) ?? new DocumentFragment();
  const words = document.createTreeWalker(clean, NodeFilter.SHOW_TEXT);
  while (words.nextNode()) {
    const text = words.currentNode;
    const set = text.parentElement?.closest('pre') ? keepStraight : typeset;
    text.nodeValue = set(text.nodeValue ?? '');
  }
  // As in plain texts, one empty line is enough.
  for (const line of clean.querySelectorAll('br')) if (lineBefore(lineBefore(line))) line.remove();
  return clean;
}

function lineBefore(line: Node | null): Node | null {
  let node = line?.previousSibling;
  while (node?.nodeType === Node.TEXT_NODE && !node.nodeValue?.trim()) node = node.previousSibling;
  return node?.nodeName === 'BR' ? node : null;
}
