import type { Commands } from '../scripts/control.ts';
import type { Colleague } from './colleague.ts';
import type { Core } from './core.ts';
import { amountText, readAmount } from './data/numbers.ts';
import { sumOf } from './signatures.ts';

const steps: Record<string, (colleague: Colleague, id: number, sum?: string) => void> = {
  /** Without a number: all that need two people. */
  sign: (colleague, id) => void colleague.sign(Number.isNaN(id) ? undefined : id),
  change: (colleague, id, sum) => colleague.change(id, readAmount(sum)),
  add: (colleague, id, sum) => colleague.add(id, readAmount(sum)),
  refuse: (colleague, id) => colleague.refuse(id),
  delete: (colleague, id) => colleague.delete(id),
  unpack: (colleague, id) => colleague.unpack(id),
};

const names = Object.keys(steps).join(', ');

export const colleagueCommand: Commands<Core> = {
  colleague: {
    takes: '[STEP] [NUMBER] [AMOUNT]',
    does: `somebody at the company can ${names} an order, a top-up or a package; alone it lists them`,
    run: ({ colleague }, name, number, sum) => {
      const list = () =>
        colleague
          .papers()
          .map((paper) => `${paper.id}  ${paper.name}  ${amountText(sumOf(paper.orders))}`)
          .join('\n');
      if (name === undefined) return list();
      if (!Object.hasOwn(steps, name)) throw new Error(`The steps are ${names}.`);
      steps[name]!(colleague, Number(number), sum);
      return list();
    },
  },
};
