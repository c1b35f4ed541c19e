export {instId, publicApi} from './src/api';
