import * as z from '@lmco/core-schema';
import type {PromotionEnd, PromotionLogo} from '@lmco/fmodule-promo-code-info-new';
import {selectPromotionEndsAt, selectPromotionLogo} from '@lmco/fmodule-promo-code-info-new';
import type {PromotionDTO} from '@lmco/smodule-promo-code';

/** Spaces around the code are ignored. */
export const formSchema = z.object({
  code: z.string().check(z.refine(code => code.trim().length > 0)),
});

export type PromotionItem = Omit<PromotionDTO, 'logo' | 'endsAt'> & {
  readonly logo: PromotionLogo;
  readonly endsAt: PromotionEnd;
  readonly isApplied: boolean;
  readonly isApplying: boolean;
};

export const getPromotionsFromDTO = (
  records: readonly PromotionDTO[],
  now?: number,
): readonly PromotionItem[] =>
  records.map(record => ({
    ...record,
    logo: selectPromotionLogo(record),
    endsAt: selectPromotionEndsAt(record.endsAt, now),
    isApplied: false,
    isApplying: false,
  }));

/** Returns the promotions with the applied one marked and first. */
export const preparePromotions = (items: readonly PromotionItem[], appliedCode: string | null) => {
  const marked = items.map(item => ({...item, isApplied: item.promocode === appliedCode}));
  const applied = marked.filter(({isApplied}) => isApplied).reverse();
  return {
    sortedPromotions: [...applied, ...marked.filter(({isApplied}) => !isApplied)],
    appliedPromotion: applied[0] ?? null,
  };
};
