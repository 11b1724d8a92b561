import { expect, it, vi } from 'vitest';

const modules = import.meta.glob(['./**/*.ts', '!./**/*.test.ts']);

// Some of these files import each other in a ring; a class must still find the one that it extends.
it.each(Object.keys(modules))(
  '%s can be the first one that is imported',
  async (path) => {
    vi.resetModules();
    expect(await modules[path]!()).toBeTruthy();
  },
  30_000,
);
