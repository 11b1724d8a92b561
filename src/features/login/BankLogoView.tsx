import { useEffect, useReducer, useState } from 'react';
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
  const [visit, comeBack] = useReducer((count: number) => count + 1, 0);
  useOnSight(comeBack);
  // biome-ignore lint/correctness/useExhaustiveDependencies: what failed is asked for again at each visit
  useEffect(() => {
    if (address === null) return;
    let isShown = true;
    fetchLogo(address).then(
      (url) => isShown && setSource(url),
      (error) => {
        logos.delete(address);
        appLogger().info(`No logo of the bank: ${error}`);
      },
    );
    return () => {
      isShown = false;
    };
  }, [address, visit]);
  if (!source) return <span className={className} />;
  return <img className={`${css.logo} ${className}`} src={source} alt="" onError={() => setSource(null)} />;
}
