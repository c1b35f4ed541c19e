export {publicCashbackLadderApi} from './src/api';
