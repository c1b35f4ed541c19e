import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {ClaimsHistoryState} from './state';

export type ClaimsHistoryFlags = {
  /** A few of the newest, and never more. */
  readonly isWidget?: boolean;
};

/** The parcels that the customer has sent: one for each view that shows them. */
export const ClaimsHistoryModel = multiModule<Msg, ClaimsHistoryState, ClaimsHistoryFlags | undefined>(
  'fmodule-claims-history',
);
