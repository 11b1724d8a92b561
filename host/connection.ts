import { X509Certificate } from 'node:crypto';
import * as net from 'node:net';
import * as tls from 'node:tls';
import { HostError } from '../src/platform/host.ts';

/**
 * Makes the connection of one exchange. It is handed out only after the server's certificate was accepted, so
 * no request reaches a server that is not the right one.
 */
export function connect(
  address: URL,
  certificate: string | null,
  timeout: number,
  signal: AbortSignal,
): Promise<net.Socket> {
  const secure = address.protocol === 'https:';
  if (certificate !== null && !secure) throw new HostError('certificate', 'Plain HTTP has no certificate.');
  const host = address.hostname.replace(/^\[|\]$/g, '');
  const to = { host, port: Number(address.port) || (secure ? 443 : 80) };
  const socket = secure
    ? tls.connect({
        ...to,
        servername: net.isIP(host) ? '' : host,
        // Without this line a variable of the environment could turn the check off.
        rejectUnauthorized: true,
        // X25519, which usually comes first, takes Node more than twice as long as P-256.
        ecdhCurve: 'P-256:X25519:P-384',
        ...(certificate === null ? {} : pinned(certificate)),
      })
    : net.connect(to);

  return new Promise((resolve, reject) => {
    const fail = (code: string, message: string) => {
      reject(new HostError(code, message));
      socket.destroy();
    };
    const stop = () => fail('cancelled', 'The call was cancelled.');
    const timer = setTimeout(() => fail('timeout', 'The connection took too long.'), timeout);
    signal.addEventListener('abort', stop);
    const settled = () => {
      clearTimeout(timer);
      signal.removeEventListener('abort', stop);
    };
    socket.once(secure ? 'secureConnect' : 'connect', () => {
      settled();
      resolve(socket);
    });
    socket.on('error', () => {
      const refused = socket instanceof tls.TLSSocket && socket.authorizationError;
      if (refused) fail('certificate', 'The server has the wrong certificate.');
      else fail('connection', 'No connection to the server.');
    });
    socket.once('close', () => {
      settled();
      fail('connection', 'No connection to the server.');
    });
  });
}

/** Trusts the certificates of the PEM text themselves: not what they signed, and whatever names they hold. */
function pinned(pem: string): tls.ConnectionOptions {
  const blocks = pem.match(/-----BEGIN CERTIFICATE-----[^-]+-----END CERTIFICATE-----/g) ?? [];
  let trusted: Buffer[];
  try {
    trusted = blocks.map((block) => new X509Certificate(block).raw);
  } catch {
    trusted = [];
  }
  if (trusted.length === 0) throw new HostError('certificate', 'The text holds no certificate.');
  return {
    ca: blocks,
    allowPartialTrustChain: true,
    checkServerIdentity: (_, { raw }) =>
      trusted.some((certificate) => certificate.equals(raw)) ? undefined : new Error('another certificate'),
  };
}
