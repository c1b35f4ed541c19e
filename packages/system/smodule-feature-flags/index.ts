export type {FeatureState} from './src/api';
export {
  FeatureFlagServiceInstance,
  makeSetLocalFlagEffect,
  makeSharedFeatureFlags,
  publicFeatureFlagsApi,
  remoteFlagsApi,
  spawnFeatureFlags,
} from './src/api';
// All feature flags, by name.
export * from './src/catalogue';
export {instanceModuleId, moduleId} from './src/ids';
export {makeRefetchMsg, makeTrackFlagsUsedMsg} from './src/messages';
export type {FlagsByName, LocalFlags} from './src/state';
export {
  EFeatureFlagState,
  EFeatureFlagsStateType,
  EFeatureFlagsStateType as EStateType,
  EFlagFilter,
} from './src/state';
