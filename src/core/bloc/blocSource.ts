import { filter, merge, pairwise, type Subscription, timer } from 'rxjs';
import { screenNavigator } from '../navigation/navigation.ts';
import { RestResponseCache } from '../rest/cache.ts';

/** Milliseconds for which a bloc that was made ahead waits for its view. */
const lifetime = 30_000;

/** The customer comes back from a page on which he may have changed what was loaded, such as by a payment. */
const returns = screenNavigator.pageStream.pipe(
  pairwise(),
  filter(([before, now]) => now.length < before.length),
);

/**
 * Makes the blocs of a view. One of them can be made while the view is still on its way, so that it has loaded what
 * the view shows by the time that it is drawn.
 */
export class BlocSource<K, T extends { dispose(): void }> {
  private prepared: { key: K; bloc: T; end: Subscription } | null = null;

  constructor(private readonly make: (key: K) => T) {}

  /** Makes a view's bloc ahead. If no view takes it, it ends by itself, with the session at the latest. */
  prepare(key: K): T {
    this.drop();
    const bloc = this.make(key);
    const end = merge(timer(lifetime), returns, RestResponseCache.sessionEnd).subscribe(() => this.drop());
    this.prepared = { key, bloc, end };
    return bloc;
  }

  /** Gives a view its bloc, the one that was made ahead or a new one. The view owns it from then on. */
  take(key: K): T {
    const { prepared } = this;
    if (prepared?.key !== key) return this.make(key);
    this.release();
    return prepared.bloc;
  }

  private drop(): void {
    const { prepared } = this;
    this.release();
    prepared?.bloc.dispose();
  }

  private release(): void {
    this.prepared?.end.unsubscribe();
    this.prepared = null;
  }
}
