export {publicBalanceApi} from './src/api';
export {formatBalance} from './src/format-balance';
export {instanceModuleId, moduleId} from './src/ids';
