import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {ClaimsHistoryState} from './state';

export type ClaimsHistoryFlags = {
  /** Loads only the newest claims, without further pages. */
  readonly isWidget?: boolean;
};

/** The claims of the customer. Each view that shows them has its own instance. */
export const ClaimsHistoryModel = multiModule<Msg, ClaimsHistoryState, ClaimsHistoryFlags | undefined>(
  'fmodule-claims-history',
);
