export type {FeatureWidgetsState} from './src/api';
export {
  featureWidgetsStateMap,
  getFeatureWidgetsState,
  spawnWidgetsOnStoreScreen,
  widgetsOnStoreScreenApi,
} from './src/api';
export type {PublicState as WidgetsPublicState} from './src/state';
