export {endsOn, readPageQuery} from './src/addresses';
export {CHECK_AGAIN_MS, CHECK_PATIENCE_MS, CHECK_TIMEOUT_MS, MOST_CHECKS} from './src/checks';
export {comingBack} from './src/come-back';
export {watchReturns} from './src/returns';
