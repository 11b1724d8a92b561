import { host } from './host.ts';

interface OutsideApplication {
  /** Its package on Android, the address that opens it on iOS. */
  application: string;
  /** The page in it, where the package alone does not tell. */
  link: string | null;
  /** Its page in the store. */
  storeLink: string | null;
}

/** Opens another application, or its page in the store when the phone has none: the answer tells which. */
export const openApplication = async (target: OutsideApplication): Promise<string> =>
  (await host().call('applications', 'open', { ...target })) as string;
