/** The library describes its page's side alone. */
declare module 'maplibre-gl/dist/maplibre-gl-worker.mjs' {
  const LibraryWorker: new () => unknown;
  export default LibraryWorker;
}
