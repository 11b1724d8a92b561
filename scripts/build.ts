/** Leaves in `dist/` the files that a phone's host shell embeds. */
import { build } from 'vite';

await build();
