export {ClaimHistoryList} from './src/claim-history-list';
