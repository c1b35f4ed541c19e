import * as z from '@lmco/core-schema';

/** How a shop's page offers its goods: by categories to walk through, or all on one long list. */
export const EStoreCatalogType = {TREE: 'tree', FLAT: 'flat'} as const;
export type StoreCatalogType = (typeof EStoreCatalogType)[keyof typeof EStoreCatalogType];

const ImageSchema = z.object({
  miniUrl: z.string(),
  smallUrl: z.string(),
  previewUrl: z.string(),
  productUrl: z.string(),
  originalUrl: z.string(),
});

const RequirementSchema = z.object({title: z.string(), type: z.string()});

const CatalogueProductSchema = z.object({
  id: z.number(),
  sku: z.string(),
  name: z.string(),
  /** Roubles for a pack. */
  price: z.number(),
  originalPrice: z.number(),
  discountPercent: z.number(),
  humanVolume: z.string(),
  /** Can be bought now. */
  active: z.boolean(),
  images: z.array(ImageSchema),
  blurredImages: z.array(ImageSchema),
  requirements: z.array(RequirementSchema),
});
export type CatalogueProduct = z.infer<typeof CatalogueProductSchema>;

const DepartmentSchema = z.object({
  id: z.number(),
  name: z.string(),
  productsCount: z.number(),
  /** On the category's own ground. */
  iconUrl: z.nullish(z.string()),
  isPromo: z.optional(z.boolean()),
  requirements: z.optional(z.array(RequirementSchema)),
  /** The first of its goods: only flat catalogues have them here. */
  products: z.optional(z.array(CatalogueProductSchema)),
});
export type Department = z.infer<typeof DepartmentSchema>;

export const StoreCatalogueHttpSchema = {
  key: 'StoreCatalogue',
  shape: z.object({catalogType: z.enum(EStoreCatalogType), departments: z.array(DepartmentSchema)}),
};
export type StoreCatalogue = z.infer<typeof StoreCatalogueHttpSchema.shape>;
