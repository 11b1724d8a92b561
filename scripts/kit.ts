/** Serves the page that shows every shared view in its states. */
import { createServer } from 'vite';

const server = await createServer({ server: { port: 8200, open: '/kit.html' } });
await server.listen();
console.log(`Open ${server.resolvedUrls?.local[0]}kit.html`);
