import type {NoParams} from '@lmco/smodule-navigation';

/** A parcel under way: of the map flow, and of the stepwise one. */
export const DAAS_CLAIM_INFO = 'DAAS_CLAIM_INFO';
export const DAAS_V2_CLAIM_INFO = 'DAAS_V2_CLAIM_INFO';
export const DAAS_V2_CLAIM_HISTORY = 'DAAS_V2_CLAIM_HISTORY';
/** Where the customer says how it went. */
export const DAAS_CLAIM_COMMENT = 'DAAS_CLAIM_COMMENT';

/** The orders in the customer's profile: a repeat from there closes their page too. */
export const FROM_ORDER_HISTORY = 'profile_order_history';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [DAAS_CLAIM_INFO]: {readonly flags: {readonly id: string; readonly source?: string | undefined}};
    readonly [DAAS_V2_CLAIM_INFO]: {readonly claimId: string; readonly source?: string | undefined};
    readonly [DAAS_V2_CLAIM_HISTORY]: NoParams;
    readonly [DAAS_CLAIM_COMMENT]: {readonly flags: {readonly claimId: string}};
  }
}
