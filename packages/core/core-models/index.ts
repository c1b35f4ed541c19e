export type {Atom, ReadableAtom, SignalAtom} from './src/atom';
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
  Session,
  ZerpAuthService,
  ZerpUserIdService,
} from './src/auth-services';
export {createZerpAuthService} from './src/auth-services';
export type {Chanel} from './src/chanel';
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
  Helpers,
  Model,
  ModelEffect,
  ModelEffects,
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
  Query,
  QueryContainer,
} from './src/query';
export {
  createFavoritesSkuListQuery,
  initCommonMutation,
  initMutation,
  queryComposer,
  queryContainer,
} from './src/query';
export type {CreateModel, Store} from './src/store';
export {createStore, createStoreService, subscribeToZerpV2} from './src/store';
export {createZerpUserIdService} from './src/user-id-service';
