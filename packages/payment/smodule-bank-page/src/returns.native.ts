import type {WatchBankReturns} from './returns.types';

export const watchBankReturns: WatchBankReturns = () => () => {};
