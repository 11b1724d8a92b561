import type { ReactNode } from 'react';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { FeatureFlagsBloc } from '../../core/session/featureFlagsBloc.ts';
import type { FeatureFlagsModel } from '../../models/system.ts';
import { useNeeded } from '../../ui/gates/useAskAgain.ts';

/** For what only some banks offer; `null` until the bank has told. */
export function SystemFeaturesBuilder({
  children,
}: {
  children: (features: FeatureFlagsModel | null) => ReactNode;
}) {
  const features = blocProvider.get(FeatureFlagsBloc);
  useNeeded(features);
  return children(features.isTold ? features.current : null);
}
