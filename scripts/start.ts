/** Starts the bank that comes with the project, the phone made of software and the application in it. */
import { mkdirSync, writeFileSync } from 'node:fs';
import { build } from 'vite';
import { startBank } from '../bank/index';
import { openPhone } from '../host/phone';
import { serve } from '../host/server';

const [settingsFile] = process.argv.slice(2);

console.log('Building the application …');
await build({ logLevel: 'warn' });

let settings: string | Record<string, unknown>;
if (settingsFile) {
  settings = settingsFile;
} else {
  const bank = await startBank({ folder: '.bank', port: 8443 });
  mkdirSync('.bank', { recursive: true });
  writeFileSync('.bank/settings.json', JSON.stringify(bank.settings, null, 2), { mode: 0o600 });
  settings = '.bank/settings.json';
  console.log(`
  Activation code  ${bank.customer.activationCode}
  PIN              ${bank.customer.pin}`);
}
const phone = openPhone({ folder: '.phone', settings });
const { url } = await serve(phone, { dist: 'dist', port: 8100 });
console.log(`
  Open             ${url}

Ctrl+C ends everything. Delete the folder .phone for a new phone.`);
