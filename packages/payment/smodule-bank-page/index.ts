export {isBankResultUrl, readPageQuery} from './src/addresses';
export {CHECK_AGAIN_MS, CHECK_TIMEOUT_MS, MAX_CHECKING_MS, MOST_CHECKS} from './src/checks';
export {bankReturnHandled} from './src/come-back';
export {watchBankReturns} from './src/returns';
