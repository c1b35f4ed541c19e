import type {PromotionDTO} from '@lmco/smodule-promo-code';
import type {Flags} from './ids';

export type ShownPromoCode = {
  readonly promotion: PromotionDTO;
  readonly action: Flags['action'];
  readonly source: string;
  /** The redesigned sheet omits the retailer's logo, because the customer has just seen it. */
  readonly isRedesign: boolean;
  /** The code is being applied to the order or removed from it. */
  readonly isBusy: boolean;
  readonly copiedPromoCode: string | null;
  readonly appliedPromoCode: string | null;
  /** Why the code can't be applied to the order. */
  readonly errorMessage?: string | undefined;
};

/** `null` until the details of the promo code have loaded. */
export type State = ShownPromoCode | null;
