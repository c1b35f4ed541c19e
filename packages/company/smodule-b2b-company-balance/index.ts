export {publicBalanceApi} from './src/api';
export {instanceModuleId, moduleId} from './src/ids';
export {writeBalance} from './src/write-balance';
