import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const YOUR_PROMO_CODES_SCREEN_NAME_NEW = 'YourPromoCodesScreenNew';
/** The same screen, opened above the one that thanks the customer for an order. */
export const PROMOCODES_ABOVE_ORDER_PLACED = 'PROMOCODES_SCREEN_NEW';

export type Flags = {
  /** Where the screen was opened from. */
  readonly source: string;
  readonly isReferralProgramBannerEnabled?: boolean | undefined;
};

/** With an `instanceID`, the screen shows an instance that another module has started and will end. */
type Params = {readonly flags?: Flags | undefined; readonly instanceID?: string | undefined};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [YOUR_PROMO_CODES_SCREEN_NAME_NEW]: Params;
    readonly [PROMOCODES_ABOVE_ORDER_PLACED]: Params;
  }
}

export const yourPromoCodes = multiModule<Msg, State, Flags | undefined>('fmodule-your-promo-codes-new');
