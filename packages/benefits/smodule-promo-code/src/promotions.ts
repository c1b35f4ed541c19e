import * as z from '@lmco/core-schema';

// The promotion behind a promo code, as all responses with promo codes contain it.

const url = z.string().check(z.regex(/^https?:\/\/[^\s/]+\S*$/i, 'Incorrect url'));
const deeplinkUrl = z.string().check(z.regex(/^[a-z][a-z\d+.-]*:\/\/\S+$/i, 'Incorrect url'));

const endsAt = z
  .string()
  .check(z.regex(/^\d{4}-\d\d-\d\dT\d\d:\d\d(:\d\d(\.\d+)?)?Z$/, 'Incorrect endsAt format'));

const idAndName = {id: z.string(), name: z.string()};

export const VerticalDTOSchema = z.object({...idAndName, promotionsCount: z.number()});
export const CategoryDTOSchema = z.object({...idAndName, promotionsCount: z.number(), iconUrl: url});

export const PromotionDTOSchema = z.object({
  id: z.string(),
  title: z.string(),
  description: z.string(),
  category: z.object({...idAndName, iconUrl: url}),
  verticals: z.validItems(z.object(idAndName)),
  /** The required delivery method, as text. */
  deliveryType: z.string(),
  legalUrl: z.optional(url),
  /** The place where the code can be used, if it doesn't work everywhere. */
  deeplinkUrl: z.optional(deeplinkUrl),
  promocode: z.string(),
  conditions: z.validItems(z.string()),
  logo: z.optional(z.object({url: z.string(), backgroundColor: z.string()})),
  endsAt,
});

export const PromotionsDTOSchema = z.object({
  data: z.object({
    categories: z.validItems(CategoryDTOSchema),
    verticals: z.validItems(VerticalDTOSchema),
    promotions: z.validItems(PromotionDTOSchema),
  }),
});

export const PromotionDataDTOSchema = z.object({data: PromotionDTOSchema});

export const ValidateDTOSchema = z.object({
  promotionCode: z.object({value: z.string(), description: z.string()}),
});

export const ValidateHttpSchema = {key: 'PromoCodeValidation', shape: ValidateDTOSchema};

export type PromotionDTO = z.infer<typeof PromotionDTOSchema>;
export type PromotionsDTO = z.infer<typeof PromotionsDTOSchema>;
export type PromotionDataDTO = z.infer<typeof PromotionDataDTOSchema>;
export type ValidateDTO = z.infer<typeof ValidateDTOSchema>;
