export {endsOn, readPageQuery} from './src/addresses';
export {comingBack} from './src/come-back';
export {watchReturns} from './src/returns';
