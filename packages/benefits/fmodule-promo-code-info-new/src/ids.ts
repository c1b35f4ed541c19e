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

/** A sheet over another sheet: what lies below stays in sight. */
export const IOS_CHECKOUT_DOUBLE_MODAL_OPTIONS: ScreenOptions = transparentScreenOptions;

/** What the opener knows, where it stands ("checkout" applies the code at once), and what it offers. */
export type Flags = {
  readonly source: string;
  readonly action: {readonly type: 'copy' | 'apply'};
  readonly isRedesign?: boolean | undefined;
} & (
  | {readonly type: 'promotion'; readonly promotion: PromotionDTO}
  | {readonly type: 'promoCode'; readonly promoCode: string}
  | {readonly type: 'promotionId'; readonly promotionId: string}
);

/** One instance for each sheet; it ends with it. */
export const promoCodeInfo = multiModule<Msg, State, Flags>('fmodule-promo-code-info-new');
