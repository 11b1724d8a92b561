import { Children, isValidElement } from 'react';
import { expect, it } from 'vitest';
import { SeparatedColumn } from './SeparatedColumn.tsx';

it('tells its rows apart also where two of them have the same key', () => {
  const rows = [5, null, null, 7, 5].map((id) => <p key={id}>{id}</p>);
  const { children } = SeparatedColumn({ children: rows }).props;
  const keys = (Children.toArray(children) as unknown[]).map((row) => isValidElement(row) && row.key);
  expect(new Set(keys).size).toBe(5);
});
