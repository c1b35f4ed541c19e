export {
  deprecatedPrereplacementsPublicApi,
  publicPrereplacementsApi,
  spawnOrGetSModulePrereplacements,
} from './src/api';
export type {HorizontalProductCardProps} from './src/card';
export * from './src/constants';
export type {PrereplacementsListParams} from './src/ids';
export {
  instanceModuleId as prereplacementsModuleId,
  PREREPLACEMENTS_PRODUCTS_LIST,
  PREREPLACEMENTS_SEARCH_SCREEN,
  prereplacements,
} from './src/ids';
export {
  convertLineItemsToPreReplacementFetchItems,
  getChosenPrereplacements,
  getIsPreReplacementsAvailable,
  getPrerepacementAnalyticsInfo,
  getPrerepacementAnalyticsInfoFromEnv,
  getPrereplacementsInfoFromEnv,
  isPrereplacementOffered,
  preReplacementsModalSelector,
} from './src/selectors';
export type {State as PrereplacementsState} from './src/state';
export {
  getSelectProcessingKey,
  makeInitialState as makePrereplacementsState,
  toSelectedPrereplacement,
} from './src/state';
