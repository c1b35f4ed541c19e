import type {PromotionDTO} from '@lmco/smodule-promo-code';
import type {Flags} from './ids';

export type Shown = {
  readonly promotion: PromotionDTO;
  readonly action: Flags['action'];
  readonly source: string;
  /** The newer sheet does without the shop's emblem: whoever opens it has just seen that. */
  readonly isRedesign: boolean;
  /** The code is being applied to the order, or taken off it. */
  readonly isBusy: boolean;
  readonly copiedPromoCode: string | null;
  readonly appliedPromoCode: string | null;
  /** Why the order can't have it. */
  readonly errorMessage?: string | undefined;
};

/** Null while what the code gives is on its way. */
export type State = Shown | null;
