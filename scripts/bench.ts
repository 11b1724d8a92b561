/** Runs the benchmarks in `scripts/bench/`, or those whose names are given. */
import { answers } from './bench/answers.ts';
import { history } from './bench/history.ts';
import { historyScreen } from './bench/historyScreen.ts';
import { kit } from './bench/kit.ts';
import { login } from './bench/login.ts';
import { map } from './bench/map.ts';
import type { Measurement } from './bench/measurement.ts';
import { payment } from './bench/payment.ts';
import { recipients } from './bench/recipients.ts';
import { size } from './bench/size.ts';
import { slowPhone } from './bench/slowPhone.ts';
import { transferForm } from './bench/transferForm.ts';

const benchmarks: Record<string, () => Promise<Measurement[]>> = {
  size,
  answers,
  login,
  slowPhone,
  payment,
  transferForm,
  history,
  historyScreen,
  recipients,
  kit,
  map,
};

const wanted = process.argv.slice(2);
for (const [name, run] of Object.entries(benchmarks)) {
  if (wanted.length > 0 && !wanted.includes(name)) continue;
  for (const { name: what, value, unit, aim } of await run()) {
    const verdict = value <= aim ? '' : '  OVER';
    console.log(`${`${value.toFixed(1)} ${unit}`.padStart(9)}  (aim ${aim})  ${what}${verdict}`);
  }
}
