import {regClaimHistory} from '@lmco/fmodule-orders-history';
import {
  claimHistoryMsgs,
  initClaimHistory,
  isClaimHistoryOffered,
  updateClaimHistory,
} from './src/claim-history';
import {LazyClaimHistoryList} from './src/lazy-claim-history-list';

regClaimHistory({
  init: initClaimHistory,
  onShown: claims => updateClaimHistory(claimHistoryMsgs.claimHistoryFocused(), claims),
  isOffered: isClaimHistoryOffered,
  ClaimHistoryList: LazyClaimHistoryList,
});
