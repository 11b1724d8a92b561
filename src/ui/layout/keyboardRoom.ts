/**
 * An iPhone's keyboard covers the page and shifts it, where other web views become smaller. The application then
 * ends above the keyboard, with the focused field in sight.
 */
export function stayAboveKeyboard(root: HTMLElement): void {
  const seen = window.visualViewport!;
  function fit(): void {
    // Who has zoomed in sees less, too.
    if (seen.scale > 1) return;
    const before = root.offsetHeight;
    root.style.maxHeight = `${seen.height}px`;
    window.scrollTo(0, 0);
    if (root.offsetHeight < before) document.activeElement?.scrollIntoView({ block: 'center' });
  }
  seen.addEventListener('resize', fit);
  seen.addEventListener('scroll', fit);
}
