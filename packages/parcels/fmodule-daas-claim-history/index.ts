export {claimHistoryMsgs, initClaimHistory, updateClaimHistory} from './src/claim-history';
