/*
 * Gives the shared `AppBloc` from the provider and passes `appContext` on.
 */
import { AppBloc } from './appBloc';
import { blocProvider } from './bloc/blocProvider';

export { appContext } from './appContext';

export function appBloc(): AppBloc {
  return blocProvider.get(AppBloc);
}
