import { useCallback, useEffect, useState } from 'react';
import { appContext } from '../../core/appContext.ts';
import { appLogger } from '../../core/log.ts';
import { useOnSight } from '../../core/navigation/page.ts';
import { download } from '../../core/rest/download.ts';
import css from './BankLogoView.module.css';

/** By their addresses, so that the logo stands there at once on the next screen. */
const logos = new Map<string, Promise<string>>();

function fetchLogo(address: string): Promise<string> {
  const logo = logos.get(address) ?? load(address);
  logos.set(address, logo);
  return logo;
}

async function load(address: string): Promise<string> {
  const { reply, bytes } = await download(address);
  return URL.createObjectURL(new Blob([bytes], { type: reply.header('Content-Type') }));
}

/** The logo of the customer's bank, as the bank's server has it, beside the bank's name. Without one the place stays empty. */
export function BankLogoView({ className = '' }: { className?: string }) {
  const { bank } = appContext();
  const address = bank?.api?.uri ? `${bank.restBaseAddress}files/logo` : null;
  const [source, setSource] = useState<string | null>(null);
  const show = useCallback(() => {
    if (address === null) return;
    fetchLogo(address).then(setSource, (error) => {
      logos.delete(address);
      appLogger().info(`No logo of the bank: ${error}`);
    });
  }, [address]);
  useEffect(show, [show]);
  // Also what has failed before.
  useOnSight(show);
  if (!source) return <span className={className} />;
  return <img className={`${css.logo} ${className}`} src={source} alt="" onError={() => setSource(null)} />;
}
