/**
 * Phones enlarge the text of web views as their settings say, and the page is not told. What fits its text into a
 * fixed room needs to know by how much, so this keeps `--text-zoom` at what a line really measures.
 */
export function followTextZoom(): void {
  const line = document.createElement('div');
  line.ariaHidden = 'true';
  line.textContent = '0';
  Object.assign(line.style, { position: 'fixed', visibility: 'hidden', font: '100px / 1 sans-serif' });
  document.body.append(line);
  const observer = new ResizeObserver(() => {
    document.documentElement.style.setProperty('--text-zoom', String(line.offsetHeight / 100));
  });
  observer.observe(line);
}
