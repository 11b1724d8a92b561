import { parseArgs } from 'node:util';
import { findPhone } from './control.ts';

const usage = `Tells the running phone what happens to it.

  npm run phone -- push '{"data":{"category":"NOTIFICATIONS"}}'   a message arrives
  npm run phone -- back                                           the back key
  npm run phone -- pause | resume                                 the application goes and comes back
  npm run phone -- shortcut [action_history]                      a shortcut of the launcher; alone: lists them

  --folder FOLDER   the phone's folder, else .phone`;

async function tell(): Promise<void> {
  const { values, positionals } = parseArgs({
    allowPositionals: true,
    options: { folder: { type: 'string', default: '.phone' } },
  });
  const [command, argument] = positionals;
  if (!command) throw new Error(usage);
  const phone = await findPhone(values.folder);
  const answer =
    phone &&
    (await fetch(phone.address, {
      method: 'POST',
      headers: { Authorization: `Bearer ${phone.key}` },
      body: JSON.stringify({ command, argument }),
    }).catch(() => null));
  if (!answer) throw new Error(`No phone is running in ${values.folder}.`);
  const line = await answer.text();
  if (!answer.ok) throw new Error(line || `The phone refused (${answer.status}).`);
  console.log(line);
}

tell().catch((error: Error) => {
  console.error(error.message);
  process.exitCode = 1;
});
