export {setErrorContentModuleDeps} from './src/deps';
export {EffectType, makeGetErrorDataEffect, makeOpenAppStoreEffect} from './src/effects';
export type {ErrorType, ShownError} from './src/errors';
export {getErrorType} from './src/errors';
export {makeButtonPressedMsg, makeSetErrorDataMsg, makeSetErrorMsg} from './src/messages';
export type {LoadedData} from './src/state';
export {
  EState,
  makeNotReadyState,
  makeReadyState,
  selectIsReadyState,
  selectLoadedData,
  selector,
} from './src/state';
export {updaterErrorMessage} from './src/update';
