import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { appLogger } from '../../core/log.ts';
import { AclService } from '../../core/rights/aclService.ts';
import { ProductCategorySettingsBloc } from '../../core/settings/deviceSettings.ts';
import { accountBloc } from '../accounts/accountBloc.ts';
import { prepareAccountPreview } from '../accounts/accountPreview.tsx';
import { eventCounts } from '../events/eventsBloc.ts';
import { NewsToReadBloc } from '../news/newsToReadBloc.ts';
import { productList } from '../products/productListBloc.ts';

/**
 * Loads what the home screen shows first, while it is still on its way. Without `comesNow` the customer goes elsewhere
 * before, and only what all screens share is loaded.
 */
export function prepareHome(comesNow: boolean): void {
  // The screen that he went to may have asked for them already.
  void accountBloc().ask();
  if (comesNow) {
    prepareProducts().catch((error) => appLogger().warning('Unable to load products ahead.', error));
    void eventCounts.prepare(null).load();
  }
  void blocProvider.get(NewsToReadBloc).fetch();
}

async function prepareProducts(): Promise<void> {
  if ((await blocProvider.get(ProductCategorySettingsBloc).value).enabled) return;
  if (!(await blocProvider.get(AclService).checkAccess('accounts'))) return;
  productList.prepare(null);
  const [first] = await accountBloc().latest();
  if (first) await prepareAccountPreview(first);
}
