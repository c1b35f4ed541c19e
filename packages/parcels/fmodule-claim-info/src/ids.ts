import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {MapFlowState} from './state';

export type ClaimInfoFlags = {
  readonly id: string;
  /** The page from which the claim was opened. */
  readonly source?: string | undefined;
};

/** The claim page in the map flow. Each open page has its own instance. */
export const claimInfo = multiModule<Msg, MapFlowState, ClaimInfoFlags>('fmodule-claim-info');
