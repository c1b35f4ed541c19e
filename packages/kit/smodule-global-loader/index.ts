export {
  instanceModuleId,
  makeGlobalLoaderExplainEffect,
  makeGlobalLoaderHideAllEffect,
  makeGlobalLoaderHideEffect,
  makeGlobalLoaderHoldEffect,
  makeGlobalLoaderShowEffect,
  makeGlobalLoaderShowSingleEffect,
  moduleId,
  publicGlobalLoaderApi,
  publicGlobalLoaderCompatApi,
} from './src/api';
export type {LoaderMsg} from './src/messages';
export {EMsg, makeHideAllMsg, makeHideMsg, makeHoldMsg, makeShowMsg, makeShowSingleMsg} from './src/messages';
