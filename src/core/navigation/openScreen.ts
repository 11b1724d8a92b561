import { type ComponentType, createElement } from 'react';
import { pushScreen } from './navigation.ts';

type PropsOf<C> = C extends ComponentType<infer P> ? (object extends P ? [props?: P] : [props: P]) : never;

/** Opens a screen whose file comes when it is wanted, such as `openScreen(import('./Map.tsx'), 'Map')`. */
export async function openScreen<F extends object, N extends keyof F>(
  file: Promise<F>,
  name: N,
  ...[props]: PropsOf<F[N]>
): Promise<void> {
  const screen = (await file)[name] as ComponentType<object>;
  void pushScreen(createElement(screen, props as object));
}
