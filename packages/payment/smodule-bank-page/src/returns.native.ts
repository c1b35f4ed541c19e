import type {WatchReturns} from './returns.types';

export const watchReturns: WatchReturns = () => () => {};
