import * as z from '@lmco/core-schema';
import {directlyOrInData} from '@lmco/core-utils';
import {endpoint, withQuery} from '@lmco/smodule-http';
import {PromotionDTOSchema} from '@lmco/smodule-promo-code';

export const CardsHttpSchema = {
  key: 'PromoCodeCards',
  shape: directlyOrInData(z.object({promotions: z.validItems(PromotionDTOSchema)})),
};
export type CardPromotions = z.infer<typeof CardsHttpSchema.shape>;

/** Returns the path to the codes that have any of these tags. */
export const cardsPath = (tags: readonly string[]) =>
  withQuery(endpoint`promo_codes`, {tags: tags.join(',')});
