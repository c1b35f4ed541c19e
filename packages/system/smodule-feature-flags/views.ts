import {useMemo} from 'react';
import {FeatureFlagServiceInstance} from './src/api';

/** Returns the state that a feature flag had when the view was first rendered. */
export const useDeprecatedFeatureState = (flag: {readonly name: string}): {readonly enabled: boolean} =>
  useMemo(() => FeatureFlagServiceInstance.getFeatureState({name: flag.name}), [flag.name]);
