export {reportImageFailure, setImageHelpers} from './src/helpers';
export {getZivavoVavUri} from './src/other-host';
export {prefetchImages} from './src/prefetch';
