import * as z from '@lmco/core-schema';

const text = z.optional(z.string());

const SelectionTileSchema = z.object({
  id: z.string(),
  uuid: z.string(),
  name: z.string(),
  previewImage: z.string(),
  advertiserName: text,
  erid: text,
  advertisingLink: text,
});
export type RestaurantsSelectionTile = z.infer<typeof SelectionTileSchema>;

export const RestaurantsSelectionListSchema = z.object({
  restaurantsSelections: z.validItems(SelectionTileSchema),
});
export const RestaurantSelectionListResponseHttpSchema = {
  key: 'RestaurantsSelectionListResponse',
  shape: RestaurantsSelectionListSchema,
};

export const RestaurantsSelectionItemSchema = z.object({
  id: z.string(),
  uuid: z.string(),
  name: z.string(),
  /** Can contain links: "[название](https://…)". */
  description: text,
  detailsImage: text,
  whiteStatusBar: z.optional(z.boolean()),
});
export type RestaurantsSelectionItem = z.infer<typeof RestaurantsSelectionItemSchema>;

export const RestaurantsSelectionSchema = z.object({restaurantsSelection: RestaurantsSelectionItemSchema});
export const RestaurantSelectionResponseHttpSchema = {
  key: 'RestaurantsSelectionResponse',
  shape: RestaurantsSelectionSchema,
};
