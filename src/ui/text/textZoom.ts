import { BehaviorSubject, distinctUntilChanged } from 'rxjs';

const cramped = new BehaviorSubject(false);

/** Whether the screen has room for little: it is low, or its texts are large. */
export const isCramped = cramped.pipe(distinctUntilChanged());

/** Pixels of height below which a screen is cramped, with texts of the usual size. */
const leastHeight = 480;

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
  const measure = () => {
    const zoom = line.offsetHeight / 100;
    document.documentElement.style.setProperty('--text-zoom', String(zoom));
    cramped.next(innerHeight / zoom < leastHeight);
  };
  new ResizeObserver(measure).observe(line);
  addEventListener('resize', measure);
}
