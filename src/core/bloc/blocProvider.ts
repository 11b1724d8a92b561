import type { Observable } from 'rxjs';
import { entryOf, isRegistered } from '../../registry/registry.ts';
import { appLogger } from '../log.ts';
import type { BlocBase, BlocState } from './blocBase.ts';

/** What the provider needs of a bloc, whatever its states. */
type AnyBloc = Pick<BlocBase, 'keepAtRoot' | 'dispose' | 'toString'> & {
  readonly stateStreams: Observable<BlocState>[];
};

export type BlocClass<T extends AnyBloc = AnyBloc> = (new () => T) & { readonly registeredName: string };

/** Creates every shared bloc and service on its first use and owns it. */
export class BlocProvider {
  private blocs = new Map<BlocClass, AnyBloc>();

  get<T extends AnyBloc>(type: BlocClass<T>): T {
    if (!isRegistered(type)) throw new Error(`Unable to reflect bloc in bloc provider, ${type.name}`);
    const held = this.blocs.get(type);
    if (held) return held as T;
    const bloc = entryOf(type).createInstance('', []) as T;
    for (const states of bloc.stateStreams)
      states.subscribe((state) => appLogger('BLOC_STATE').info(String(state)));
    this.blocs.set(type, bloc);
    return bloc;
  }

  /** Ends what belongs to one customer's session, at logout and at a change of profile. */
  disposeNonRoot(): void {
    const held = [...this.blocs];
    this.blocs = new Map(held.filter(([, bloc]) => bloc.keepAtRoot));
    for (const [type, bloc] of held) {
      if (bloc.keepAtRoot) continue;
      try {
        bloc.dispose();
        appLogger().info(`Dispose bloc: ${type.name}, ${bloc}`);
      } catch (error) {
        // The others must not outlive the session for it.
        appLogger().severe(`Unable to dispose bloc: ${type.name}`, error);
      }
    }
  }
}

export const blocProvider = new BlocProvider();
