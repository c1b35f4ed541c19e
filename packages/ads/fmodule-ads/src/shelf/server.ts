import * as z from '@lmco/core-schema';
import {ModelsComplimentaryShelfDataSchema, ModelsMobileShelfResponseSchema} from '@lmco/fmodule-ads-banners';
import {adsAnswerSchema} from '@lmco/smodule-ads-root';

/** Fits all kinds of shelves. Each creative is a card, and the first one also has the header. */
export const ShelfCreativeSchema = z.object({
  ...ModelsMobileShelfResponseSchema.shape,
  lottieAnimationURL: z.nullish(z.string()),
  /** Set if all products are from one store. */
  storeId: z.nullish(z.union([z.number(), z.string()])),
  /** Set if the card has a link out of the app. */
  clickOutData: z.nullish(z.looseObject({})),
  complimentaryShelfData: z.nullish(ModelsComplimentaryShelfDataSchema),
});
export type ShelfCreative = z.infer<typeof ShelfCreativeSchema>;

export const ShelfAnswerSchema = adsAnswerSchema('AdsShelf', ShelfCreativeSchema);
