export type {PublicState} from './src/api';
export {instanceModuleId, publicAdultApi} from './src/api';
