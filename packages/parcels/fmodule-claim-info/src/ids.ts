import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {MapFlowState} from './state';

export type ClaimInfoFlags = {
  readonly id: string;
  /** Where the customer has come from. */
  readonly source?: string | undefined;
};

/** A parcel on its way, in the map flow: one instance for each page that shows one. */
export const claimInfo = multiModule<Msg, MapFlowState, ClaimInfoFlags>('fmodule-claim-info');
