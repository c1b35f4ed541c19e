import {late} from '@lmco/core-runtime/views';

/** Its code comes when somebody looks at it. */
export const LateClaimHistoryList = late(async () => (await import('./claim-history-list')).ClaimHistoryList);
