import { host } from './host.ts';

export type LifecycleState = 'resumed' | 'inactive' | 'paused' | 'detached';

/** Tells each change between foreground and background; answers how to stop listening. */
export function onLifecycle(listener: (state: LifecycleState) => void): () => void {
  return host().on('lifecycle', (state) => void listener(state as LifecycleState));
}
