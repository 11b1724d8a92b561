import { appBloc } from '../core/appBloc.ts';
import { blocProvider } from '../core/bloc/blocProvider.ts';
import {
  AuthProfileSettingsBloc,
  ProductCategorySettingsBloc,
  ProductHistoryChartSettingsBloc,
} from '../core/settings/deviceSettings.ts';
import { NotificationSettingsBloc } from '../core/settings/notificationSettings.ts';
import { AuthBloc } from '../features/login/authBloc.ts';

const importHome = () => import('../features/home/prepareHome.tsx');
let home: Awaited<ReturnType<typeof importHome>> | null = null;

/** What home shows of a profile is asked for when the session begins, not when home comes to it. */
export function registerProfileLoads(): void {
  appBloc().addProfileLoad(() => blocProvider.get(ProductCategorySettingsBloc).value);
  appBloc().addProfileLoad(() => blocProvider.get(ProductHistoryChartSettingsBloc).value);
  // Read only after the logout, these would move the login screen.
  appBloc().addProfileLoad(() => blocProvider.get(AuthProfileSettingsBloc).value);
  appBloc().addProfileLoad(() => blocProvider.get(NotificationSettingsBloc).value);
  appBloc().addProfileLoad(() => {
    const { leadsHome } = blocProvider.get(AuthBloc);
    return home ? home.prepareHome(leadsHome) : importHome().then((file) => file.prepareHome(leadsHome));
  });
}

/** While the customer is not logged in yet: his login then waits for no file. */
export async function loadProfileFiles(): Promise<void> {
  home = await importHome();
}
