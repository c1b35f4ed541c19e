export {makeSharedOrderPolling, publicOrderPollingApi} from './src/api';
export type {OrderCompletedEffects, PollingRequest} from './src/ids';
export {smoduleOrderPollingModuleId} from './src/ids';
export {OrderStateResponceSchema} from './src/server';
export type {OrderNews, OrderSubscriber} from './src/state';
