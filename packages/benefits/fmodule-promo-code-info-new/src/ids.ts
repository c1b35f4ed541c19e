import {multiModule} from '@lmco/core-runtime';
import type {ScreenOptions} from '@lmco/smodule-navigation';
import {transparentScreenOptions} from '@lmco/smodule-navigation';
import type {PromotionDTO} from '@lmco/smodule-promo-code';
import type {Msg} from './messages';
import type {State} from './state';

export const PROMO_CODE_INFO_SCREENS = {
  NEW: 'PromoCodeInfoModalNew',
  NEW_CHECKOUT: 'PromoCodeInfoModalNewCheckout',
  NEW_REDESIGN: 'PromoCodeInfoModalNewRedesign',
} as const;

type Params = {readonly instanceID: string};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly PromoCodeInfoModalNew: Params;
    readonly PromoCodeInfoModalNewCheckout: Params;
    readonly PromoCodeInfoModalNewRedesign: Params;
  }
}

/** For a bottom sheet above another one, which stays visible. */
export const IOS_CHECKOUT_DOUBLE_MODAL_OPTIONS: ScreenOptions = transparentScreenOptions;

/**
 * What the caller knows about the promo code, where it opens the sheet ("checkout" applies the code at once),
 * and what the sheet's button does.
 */
export type Flags = {
  readonly source: string;
  readonly action: {readonly type: 'copy' | 'apply'};
  readonly isRedesign?: boolean | undefined;
} & (
  | {readonly type: 'promotion'; readonly promotion: PromotionDTO}
  | {readonly type: 'promoCode'; readonly promoCode: string}
  | {readonly type: 'promotionId'; readonly promotionId: string}
);

/** Each bottom sheet has its own instance, which ends when the sheet closes. */
export const promoCodeInfo = multiModule<Msg, State, Flags>('fmodule-promo-code-info-new');
