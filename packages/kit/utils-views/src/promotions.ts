import {isEqual} from '@lmco/core-utils';

/** A row of the promo code list. Lists can have more types than "promotion" and "ads". */
export interface PromoRow {
  readonly type: string;
  readonly promotion?: {
    readonly id: number | string;
    readonly promocode?: string | null;
    readonly endsAt?: {readonly expireDate?: string | null} | null;
  };
}

export interface ViewedPromotion {
  readonly id: number | string;
  readonly promocode?: string | null;
  readonly expireDate?: string | null;
}

interface VisibleRow {
  readonly item: PromoRow;
  readonly isViewable: boolean;
}

/** Remembers which promotions were visible under the active chip, so that each is reported once. */
export const makePromotionLog = () => {
  let chip: unknown;
  let seen = new Set<number | string>();
  return {
    /** Returns the promotions that are visible for the first time. */
    take: (entries: readonly VisibleRow[], activeChip: unknown): readonly ViewedPromotion[] => {
      if (!isEqual(chip, activeChip)) {
        chip = activeChip;
        seen = new Set();
      }
      const fresh: ViewedPromotion[] = [];
      for (const {item, isViewable} of entries) {
        const {type, promotion} = item;
        if (!isViewable || type !== 'promotion' || !promotion || seen.has(promotion.id)) continue;
        const {id, promocode, endsAt} = promotion;
        seen.add(id);
        fresh.push({id, promocode, expireDate: endsAt?.expireDate});
      }
      return fresh;
    },
  };
};
