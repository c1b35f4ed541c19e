export {makeSharedOrderPolling, publicOrderPollingApi} from './src/api';
export {smoduleOrderPollingModuleId} from './src/ids';
export {OrderStateResponceSchema} from './src/server';
export type {OrderUpdate} from './src/state';
