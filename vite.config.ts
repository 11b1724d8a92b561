import react from '@vitejs/plugin-react';
import { defineConfig, type Plugin } from 'vite';
import { notePackages, writeLicences } from './scripts/licences.ts';

/** What the page may load and run; the same in every host shell. */
const policy = [
  "default-src 'none'",
  "script-src 'self'",
  "style-src 'self'",
  "img-src 'self' data: blob:",
  "font-src 'self'",
  "connect-src 'self'",
  "base-uri 'none'",
  "form-action 'none'",
  "require-trusted-types-for 'script'",
  'trusted-types dompurify worker',
].join('; ');

const contentPolicy: Plugin = {
  name: 'content-policy',
  apply: 'build',
  transformIndexHtml: () => [
    {
      tag: 'meta',
      injectTo: 'head-prepend',
      attrs: { 'http-equiv': 'Content-Security-Policy', content: policy },
    },
  ],
};

/** What a screen reader reads at the ends of each dialog and menu. The package's word would mean "ignore". */
const closeWord: Plugin = {
  name: 'close-word',
  transform: {
    filter: { id: /intl\/overlays\/pl-PL/ },
    handler: (code) => ({ code: code.replace('Zignoruj', 'Zamknij'), map: null }),
  },
};

export default defineConfig({
  base: './',
  plugins: [react(), contentPolicy, closeWord, notePackages, writeLicences],
  worker: { plugins: () => [notePackages] },
  build: {
    target: ['chrome117', 'safari16.4'],
    assetsInlineLimit: 0,
    // A tap on what is there already must not go through a list of its files; they lie on the phone anyway.
    cssCodeSplit: false,
    modulePreload: {
      resolveDependencies: (_, files, { hostType }) => (hostType === 'html' ? files : []),
    },
    // Class names stand in the log.
    rolldownOptions: {
      output: { keepNames: true },
      checks: { circularDependency: true },
      onLog(level, log, handle) {
        if (log.code === 'CIRCULAR_DEPENDENCY' && !log.message.includes('node_modules'))
          throw new Error(`${log.message} Open another feature's screen with openScreen().`);
        handle(level, log);
      },
    },
    reportCompressedSize: false,
    // The map's library is one file, and loaded only with the map.
    chunkSizeWarningLimit: 1500,
  },
});
