export {
  instanceModuleId,
  makeGlobalLoaderHideAllEffect,
  makeGlobalLoaderHideEffect,
  makeGlobalLoaderShowEffect,
  makeGlobalLoaderShowSingleEffect,
  moduleId,
  publicGlobalLoaderApi,
  publicGlobalLoaderCompatApi,
} from './src/api';
export type {LoaderMsg} from './src/messages';
export {EMsg, makeHideAllMsg, makeHideMsg, makeShowMsg, makeShowSingleMsg} from './src/messages';
