import type {NoParams} from '@lmco/smodule-navigation';

/** Claim pages: the first one belongs to the map flow, the second one to the stepwise flow. */
export const DAAS_CLAIM_INFO = 'DAAS_CLAIM_INFO';
export const DAAS_V2_CLAIM_INFO = 'DAAS_V2_CLAIM_INFO';
export const DAAS_V2_CLAIM_HISTORY = 'DAAS_V2_CLAIM_HISTORY';
/** The page for feedback on a delivery. */
export const DAAS_CLAIM_COMMENT = 'DAAS_CLAIM_COMMENT';

/** `source` of a claim that was opened from the order history. Repeating the claim closes the history too. */
export const FROM_ORDER_HISTORY = 'profile_order_history';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [DAAS_CLAIM_INFO]: {readonly flags: {readonly id: string; readonly source?: string | undefined}};
    readonly [DAAS_V2_CLAIM_INFO]: {readonly claimId: string; readonly source?: string | undefined};
    readonly [DAAS_V2_CLAIM_HISTORY]: NoParams;
    readonly [DAAS_CLAIM_COMMENT]: {readonly flags: {readonly claimId: string}};
  }
}
