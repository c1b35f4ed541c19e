import * as z from '@lmco/core-schema';
import {endpoint} from '@lmco/smodule-http';

const text = z.optional(z.string());

export const PromoCodeInfoDTOSchema = z.object({
  promocode: z.string(),
  descriptions: z.validItems(z.string()),
  title: z.string(),
  legalUrl: z.string(),
  paragraphColor: text,
  iconUrl: text,
  iconBackgroundGradientStartColor: text,
  iconBackgroundGradientEndColor: text,
  promotionId: z.optional(z.number()),
});
export type PromoCodeInfo = z.infer<typeof PromoCodeInfoDTOSchema>;

/** `null` if there is no offer for the customer. */
export const SegmentHttpSchema = {key: 'PromoCodeSegment', shape: z.nullable(PromoCodeInfoDTOSchema)};

export const segmentPath = () => endpoint`promo_codes/segment`;
