import * as z from '@lmco/core-schema';
import {PromotionItemDTOSchema, urlSchema as url} from '@lmco/fmodule-promotions';
import {endpoint, withQuery} from '@lmco/smodule-http';
import {ProductDTOSchema} from '@lmco/smodule-products';
import {StoreDTOSchema} from '@lmco/smodule-stores';

const common = {
  title: z.optional(z.string()),
  tag: z.optional(z.string()),
  navigationLink: z.optional(url),
  name: z.optional(z.string()),
};

const shelf = <const Type extends string, Data>(type: Type, data: z.Schema<Data>) =>
  z.object({...common, type: z.literal(type), data});

const ShelfDTOSchema = z.union([
  shelf('TEXT', z.object({text: z.string()})),
  shelf('PRODUCT_CAROUSEL', z.object({id: z.string()})),
  shelf('STORES', z.object({labelCode: z.string()})),
  shelf('RESTAURANTS', z.object({selectionId: z.string()})),
  shelf('BANNER_CAROUSEL', z.object({banners: z.validItems(PromotionItemDTOSchema)})),
  shelf('PROMOCODES_CAROUSEL', z.object({promocodeTags: z.validItems(z.string())})),
  shelf('STORY', z.object({tags: z.validItems(z.string())})),
]);
export type ShelfDTO = z.infer<typeof ShelfDTOSchema>;

const VideoSchema = z.object({
  videoUrl: url,
  lastFrameImageUrl: url,
  /** Shown until the video plays. */
  previewImageUrl: url,
  looped: z.boolean(),
});
export type VideoConfig = z.infer<typeof VideoSchema>;

export const MacroPromotionDTOSchema = z.object({
  id: z.string(),
  slug: z.string(),
  title: z.string(),
  content: z.validItems(ShelfDTOSchema),
  description: z.optional(z.string()),
  image: z.optional(url),
  imageUrlS: z.optional(url),
  imageUrlM: z.optional(url),
  imageUrlL: z.optional(url),
  video: z.optional(VideoSchema),
});
export type MacroPromotionDTO = z.infer<typeof MacroPromotionDTOSchema>;

export const MacroPromotionHttpSchema = {key: 'MacroPromotion', shape: MacroPromotionDTOSchema};

/** Products of several stores, together with these stores. */
export const ProductCarouselHttpSchema = {
  key: 'MacroPromotionProducts',
  shape: z.object({
    data: z.object({products: z.validItems(ProductDTOSchema), stores: z.validItems(StoreDTOSchema)}),
  }),
};
export type ProductCarouselDTO = z.infer<typeof ProductCarouselHttpSchema.shape>;

export const productCarouselPath = (id: string, place: {readonly lat?: number; readonly lon?: number}) =>
  withQuery(endpoint`promo-hub/v1/product-carousels/${{id}}`, {lat: place.lat, lon: place.lon});
