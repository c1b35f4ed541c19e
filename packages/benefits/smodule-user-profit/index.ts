export {makeSharedUserProfit, publicUserProfitApi, readUserProfit} from './src/api';
export type {UserProfit} from './src/server';
export {isUserProfitStateHasData} from './src/state';
