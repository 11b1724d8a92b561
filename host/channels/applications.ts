import { type Channel, method } from '../channel.ts';
import type { Outside } from '../outside.ts';

/** No other application is installed here, so the store offers it. */
export const applications = (outside: Outside): Channel => ({
  open: method({ application: 'text', link: 'text?', storeLink: 'text?' }, ({ application, storeLink }) => {
    outside.open(storeLink ?? application, `The store would offer ${application}.`);
    return 'navigated_to_store';
  }),
});
