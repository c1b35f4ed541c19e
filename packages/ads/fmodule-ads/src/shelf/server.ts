import * as z from '@lmco/core-schema';
import {ModelsComplimentaryShelfDataSchema, ModelsMobileShelfResponseSchema} from '@lmco/fmodule-ads-banners';
import {adsAnswerSchema} from '@lmco/smodule-ads-root';

/** Of any kind of shelf: one creative for each card, and the first one names them all. */
export const ShelfCreativeSchema = z.object({
  ...ModelsMobileShelfResponseSchema.shape,
  lottieAnimationURL: z.nullish(z.string()),
  /** Where all its goods are of one shop. */
  storeId: z.nullish(z.union([z.number(), z.string()])),
  /** Its card leads out of the app. */
  clickOutData: z.nullish(z.looseObject({})),
  complimentaryShelfData: z.nullish(ModelsComplimentaryShelfDataSchema),
});
export type ShelfCreative = z.infer<typeof ShelfCreativeSchema>;

export const ShelfAnswerSchema = adsAnswerSchema('AdsShelf', ShelfCreativeSchema);
