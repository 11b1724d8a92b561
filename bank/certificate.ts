import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { generate } from 'selfsigned';

export interface Certificate {
  cert: string;
  private: string;
}

const yearMs = 365 * 24 * 3600_000;

async function makeCertificate(): Promise<Certificate> {
  const made = await generate([{ name: 'commonName', value: 'localhost' }], {
    keySize: 2048,
    algorithm: 'sha256',
    notAfterDate: new Date(Date.now() + 10 * yearMs),
    extensions: [
      { name: 'basicConstraints', cA: false },
      { name: 'keyUsage', digitalSignature: true, keyEncipherment: true },
      { name: 'extKeyUsage', serverAuth: true },
      {
        name: 'subjectAltName',
        altNames: [
          { type: 2, value: 'localhost' },
          { type: 7, ip: '127.0.0.1' },
        ],
      },
    ],
  });
  return { cert: made.cert, private: made.private };
}

let ofThisProcess: Promise<Certificate> | undefined;

/** Phones pin the certificate at their activation, so a bank with a folder keeps its own for good. */
export async function bankCertificate(folder: string | undefined): Promise<Certificate> {
  if (!folder) {
    ofThisProcess ??= makeCertificate();
    return ofThisProcess;
  }
  const file = join(folder, 'certificate.json');
  if (existsSync(file)) return JSON.parse(readFileSync(file, 'utf8')) as Certificate;
  const certificate = await makeCertificate();
  writeFileSync(file, JSON.stringify(certificate), { mode: 0o600 });
  return certificate;
}
