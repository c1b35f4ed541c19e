export {
  getIsOlvaPayAvailableFromStateProvider,
  getIsOlvaPayProcessingFromEnv,
  getIsOlvaPayProcessingFromStateProvider,
  getIsOPayAvailableFromEnv,
  makeSharedOPay,
  publicOlvaPayApi,
  spawnOPayModule,
} from './src/api';
export {instanceModuleId as olvaPayInstanceModuleId, moduleId} from './src/ids';
export type {OlvaPayVerifyResponseSchema, PoolingResponseSchema} from './src/server';
