import type { ReactNode } from 'react';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { useBlocState } from '../../core/bloc/hooks.ts';
import { FeatureFlagsBloc } from '../../core/session/featureFlagsBloc.ts';
import type { FeatureFlagsModel } from '../../models/system.ts';

/** For what only some banks offer. All is off until the bank has told. */
export function SystemFeaturesBuilder({
  children,
}: {
  children: (features: FeatureFlagsModel) => ReactNode;
}) {
  const features = blocProvider.get(FeatureFlagsBloc);
  useBlocState(features, 0);
  return children(features.current);
}
