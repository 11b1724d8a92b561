interface AddressPolicy {
  createScriptURL(address: string): string;
}

/** The browser's, which TypeScript does not know yet. What a policy hands out is no text, but used like one. */
interface TrustedTypes {
  createPolicy(name: string, rules: AddressPolicy): AddressPolicy;
}

const rules: AddressPolicy = {
  createScriptURL(address) {
    const { href } = new URL(address, document.baseURI);
    if (!href.startsWith(`${location.origin}/`)) throw new TypeError('Not a worker of this application.');
    return href;
  },
};

let policy: AddressPolicy | undefined;

/** The address of a worker in the form that the page's policy accepts, for a library that starts it itself. */
export function workerAddress(file: string): string {
  const { trustedTypes } = window as { trustedTypes?: TrustedTypes };
  policy ??= trustedTypes?.createPolicy('worker', rules) ?? rules;
  return policy.createScriptURL(file);
}

/** @param file one of our own: `import reader from './reader.ts?worker&url'` */
export function startWorker(file: string): Worker {
  return new Worker(workerAddress(file), { type: 'module' });
}
