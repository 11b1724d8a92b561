import type { ReactNode } from 'react';
import { blocProvider } from '../../core/bloc/blocProvider';
import { useBlocState } from '../../core/bloc/hooks';
import { FeatureFlagsBloc } from '../../core/featureFlagsBloc';
import type { FeatureFlagsModel } from '../../models/system';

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
