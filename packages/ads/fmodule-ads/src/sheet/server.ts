import * as z from '@lmco/core-schema';
import {ModelsMobileBottomSheetShelfResponseSchema} from '@lmco/fmodule-ads-banners';
import {adsAnswerSchema} from '@lmco/smodule-ads-root';

export const SheetCreativeSchema = z.object({
  ...ModelsMobileBottomSheetShelfResponseSchema.shape,
  lottieAnimationURL: z.nullish(z.string()),
});
export type SheetCreative = z.infer<typeof SheetCreativeSchema>;

export const SheetAnswerSchema = adsAnswerSchema('AdsBottomSheet', SheetCreativeSchema);
