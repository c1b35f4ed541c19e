import * as z from '@lmco/core-schema';
import {StoreDTOSchema} from '@lmco/smodule-stores';

const text = z.nullish(z.string());

/** A category of stores. */
export const StoreLabelSchema = z.object({
  uuid: z.string(),
  title: z.string(),
  subtitle: z.string(),
  code: z.string(),
  icon: z.string(),
  iconV2Url: z.string(),
  iconUrl: z.string(),
  mainImageUrl: text,
  types: z.optional(z.array(z.string())),
});

export const ShelfDTOSchema = z.object({
  uuid: z.string(),
  code: z.string(),
  title: z.string(),
  uiType: z.string(),
  /** By kind, see below. Whatever doesn't fit its kind is left out, and the other shelves stay. */
  data: z.unknown(),
  additions: z.nullish(z.object({taxonId: z.nullish(z.number())})),
});
export type ShelfDTO = z.infer<typeof ShelfDTOSchema>;

export const ShelvesHttpSchema = {
  key: 'shelves_dto',
  shape: z.object({
    /** All stores that the shelves speak of. */
    shop: z.array(StoreDTOSchema),
    shelves: z.array(ShelfDTOSchema),
    storeLabels: z.array(StoreLabelSchema),
    availableTabs: z.array(z.object({kind: z.string()})),
  }),
};
export type ShelvesAnswer = z.infer<typeof ShelvesHttpSchema.shape>;

/** "shop", "restaurant", "rte", "pickup": the uuids of stores, in their order on the shelf. */
export const StoresShelfSchema = z.array(z.string());

/** "banner_carousel", "announce_banner". */
export const BannersShelfSchema = z.array(
  z.object({
    id: z.string(),
    title: z.string(),
    subtitle: text,
    image: z.string(),
    backgroundColor: z.string(),
    /** Where a press leads: a link of the app itself. */
    link: text,
  }),
);
export type ShelfBanner = z.infer<typeof BannersShelfSchema>[number];

/** "popular_categories". */
export const CategoriesShelfSchema = z.array(
  z.object({
    id: z.number(),
    title: z.string(),
    image: z.string(),
    backgroundColor: z.string(),
    link: text,
  }),
);
export type ShelfCategory = z.infer<typeof CategoriesShelfSchema>[number];

/** "tech_info". */
export const TechInfoShelfSchema = z.object({subTitle: text});
