export {ClaimsHistoryModel} from './src/ids';
