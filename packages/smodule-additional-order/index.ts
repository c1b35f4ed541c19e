export type {PublicState} from './src/api';
export {deprecatedAdditionalOrderPublicApi, smoduleAdditionalOrderModuleId} from './src/api';
