import {useMemo} from 'react';
import {FeatureFlagServiceInstance} from './src/api';

/** The state of a feature flag as it was when the view first showed. */
export const useDeprecatedFeatureState = (flag: {readonly name: string}): {readonly enabled: boolean} =>
  useMemo(() => FeatureFlagServiceInstance.getFeatureState({name: flag.name}), [flag.name]);
