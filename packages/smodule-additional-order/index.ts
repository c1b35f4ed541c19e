export type {PublicState} from './src/api';
export {
  deprecatedAdditionalOrderPublicApi,
  publicAdditionalOrderApi,
  smoduleAdditionalOrderModuleId,
} from './src/api';
