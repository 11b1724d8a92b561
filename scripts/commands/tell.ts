/** Tells what runs in a folder to do something: `tell.ts .phone back`. Without a command it lists them. */
import { readFile } from 'node:fs/promises';
import { controlFile } from './control.ts';

const [folder = '', ...command] = process.argv.slice(2);

async function tell(): Promise<Response | null> {
  try {
    const { address, key } = JSON.parse(await readFile(controlFile(folder), 'utf8'));
    const headers = { Authorization: `Bearer ${key}` };
    return await fetch(address, { method: 'POST', headers, body: JSON.stringify(command) });
  } catch {
    return null;
  }
}

const answer = await tell();
if (answer?.ok) console.log(await answer.text());
else {
  console.error(answer ? await answer.text() : `Nothing runs in ${folder}. Start it with: npm start`);
  process.exitCode = 1;
}
