import {lateComponent} from '@lmco/core-runtime/views';

/** Loads the code of the list when it is first shown. */
export const LazyClaimHistoryList = lateComponent(
  async () => (await import('./claim-history-list')).ClaimHistoryList,
);
