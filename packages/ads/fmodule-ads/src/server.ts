import type * as z from '@lmco/core-schema';
import {AdsBannerDataSchema} from '@lmco/fmodule-ads-banners';
import {adsAnswerSchema} from '@lmco/smodule-ads-root';

export type PlacementCreative = z.infer<typeof AdsBannerDataSchema>;
export const BannersAnswerSchema = adsAnswerSchema('AdsBanners', AdsBannerDataSchema);
