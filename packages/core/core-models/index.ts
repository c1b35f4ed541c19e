export type {Atom, AtomListener, ReadableAtom, SignalAtom} from './src/atom';
export {
  atom,
  atom as createAtom,
  convertSignalToAtom,
  cursor,
  derivedAtom,
  multiSourceAtom,
  waitUntilCondition,
} from './src/atom';
export type {
  AuthTokenOwner,
  Session,
  UserIdOwner,
  ZerpAuthService,
  ZerpUserIdService,
} from './src/auth-services';
export {createZerpAuthService, createZerpUserIdService} from './src/auth-services';
export type {Chanel, StorageCell} from './src/chanel';
export {
  absorbChanel,
  chanel,
  chanelFactory,
  lensChanel,
  memoChanel,
  publishChanel,
  readonlyChanel,
  shallowMemoChanel,
} from './src/chanel';
export type {
  Action,
  ActionCreator,
  EffectFailure,
  EffectMaker,
  Helpers,
  Model,
  ModelEffect,
  ModelEffects,
  ModelNotification,
  ModelUpdate,
} from './src/model';
export {
  batch,
  combineHubs,
  createAction,
  createEffect,
  createMapper,
  defineModel,
  next,
  pair,
  payload,
  runtime,
  setNoReducersHandler,
} from './src/model';
export type {
  MutationOptions,
  MutationState,
  Query,
  QueryCache,
  QueryContainer,
  QueryDescription,
  QueryLoadingState,
  QueryOptions,
} from './src/query';
export {
  createFavoritesSkuListQuery,
  createQueryCache,
  initCommonMutation,
  initMutation,
  queryComposer,
  queryContainer,
} from './src/query';
export type {CreateModel, RootState, Store, StoreListener} from './src/store';
export {createStore, createStoreService, subscribeToZerpV2} from './src/store';
