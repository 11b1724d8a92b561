import { appBloc } from '../core/appBloc.ts';
import { blocProvider } from '../core/bloc/blocProvider.ts';
import {
  ProductCategorySettingsBloc,
  ProductHistoryChartSettingsBloc,
} from '../core/settings/deviceSettings.ts';

const loadFiles = () =>
  Promise.all([import('../features/accounts/accountBloc.ts'), import('../features/news/newsToReadBloc.ts')]);
let files: ReturnType<typeof loadFiles> | null = null;

/** What home shows of a profile is asked for when the session begins, not when home comes to it. */
export function registerProfileLoads(): void {
  appBloc().addProfileLoad(async () => {
    const [{ accountBloc }, { NewsToReadBloc }] = await (files ?? loadFiles());
    void accountBloc().load();
    void blocProvider.get(NewsToReadBloc).fetch();
  });
  appBloc().addProfileLoad(() => blocProvider.get(ProductCategorySettingsBloc).value);
  appBloc().addProfileLoad(() => blocProvider.get(ProductHistoryChartSettingsBloc).value);
}

/** While the customer is not logged in yet: his login then waits for no file. */
export async function loadProfileFiles(): Promise<void> {
  const loading = loadFiles();
  await loading;
  files = loading;
}
