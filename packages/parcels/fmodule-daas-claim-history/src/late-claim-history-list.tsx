import {keepTrying} from '@lmco/core-utils';
import {lazy, Suspense} from 'react';

const List = lazy(async () => ({
  default: (await keepTrying(() => import('./claim-history-list'))).ClaimHistoryList,
}));

/** Its code comes when somebody looks at it. */
export const LateClaimHistoryList = () => (
  <Suspense>
    <List />
  </Suspense>
);
