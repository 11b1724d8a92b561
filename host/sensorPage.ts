import { randomBytes } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';
import type { Finger, Sensor, SensorTexts } from './sensor.ts';

const fingers: readonly string[] = ['confirm', 'cancel', 'fail'] satisfies Finger[];

/** The window in which the person at the computer puts a finger on the sensor. */
export async function serveSensor(
  sensor: Sensor,
  id: string,
  request: IncomingMessage,
  response: ServerResponse,
): Promise<void> {
  if (request.method === 'POST') {
    let finger = '';
    for await (const chunk of request) if (finger.length < 10) finger += chunk;
    if (fingers.includes(finger)) sensor.answer(id, finger as Finger);
    response.writeHead(204).end();
    return;
  }
  const nonce = randomBytes(16).toString('base64');
  response.writeHead(200, {
    'Content-Type': 'text/html; charset=utf-8',
    'Content-Security-Policy':
      `default-src 'none'; script-src 'nonce-${nonce}'; style-src 'nonce-${nonce}'; connect-src 'self'; ` +
      "base-uri 'none'; form-action 'none'; frame-ancestors 'none'",
  });
  response.end(page(nonce, sensor.textsOf(id)));
}

const escaped = (text: string) => text.replace(/[&<>"']/g, (letter) => `&#${letter.charCodeAt(0)};`);

function page(nonce: string, texts: SensorTexts | undefined): string {
  // The application may have stopped waiting before the window opened.
  if (!texts) return `<!doctype html><title>Czytnik</title><script nonce="${nonce}">close()</script>`;
  const { title, reason, hint, cancelButton } = texts;
  return `<!doctype html>
<html lang="pl">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>${escaped(title)}</title>
<style nonce="${nonce}">
  body { margin: 0; min-height: 100vh; display: grid; place-items: center; background: #eceff3; color: #1c232b;
    font: 15px/1.5 system-ui, sans-serif; text-align: center }
  main { width: 300px; padding: 24px 0 }
  h1 { margin: 0 0 8px; font-size: 19px }
  p { margin: 0 0 8px }
  button { display: block; width: 100%; margin-top: 12px; padding: 11px; border: 1px solid #98a4b3;
    border-radius: 10px; background: #fff; color: inherit; font: inherit; cursor: pointer }
  button[value=confirm] { margin-top: 24px; border-color: #14508c; background: #14508c; color: #fff }
  @media (prefers-color-scheme: dark) {
    body { background: #171c22; color: #e9edf2 }
    button { background: #232a33 }
  }
</style>
<main role="dialog" aria-labelledby="title">
  <h1 id="title">${escaped(title)}</h1>
  <p>${escaped(reason)}</p>
  <p>${escaped(hint)}</p>
  <button value="confirm" autofocus>Przyłóż palec</button>
  <button value="fail">Przyłóż obcy palec</button>
  <button value="cancel">${escaped(cancelButton || 'Anuluj')}</button>
</main>
<script nonce="${nonce}">
  for (const button of document.querySelectorAll('button')) {
    button.addEventListener('click', async () => {
      await fetch(location.href, { method: 'POST', body: button.value });
      close();
    });
  }
  // A closed window is a cancelled question; after an answer this changes nothing.
  addEventListener('pagehide', () => navigator.sendBeacon(location.href, 'cancel'));
</script>
`;
}
