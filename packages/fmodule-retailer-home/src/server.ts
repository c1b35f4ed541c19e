import * as z from '@lmco/core-schema';
import {ProductDTOSchema} from '@lmco/smodule-products';

/** How a shop's page offers its goods: by categories to walk through, or all on one long list. */
export const EStoreCatalogType = {TREE: 'tree', FLAT: 'flat'} as const;
export type StoreCatalogType = (typeof EStoreCatalogType)[keyof typeof EStoreCatalogType];

const RequirementSchema = z.object({title: z.string(), type: z.string()});

const DepartmentSchema = z.object({
  id: z.number(),
  name: z.string(),
  productsCount: z.number(),
  /** On the category's own ground. */
  iconUrl: z.nullish(z.string()),
  isPromo: z.optional(z.boolean()),
  requirements: z.optional(z.array(RequirementSchema)),
  /** The first of its goods: only flat catalogues have them here. */
  products: z.optional(z.array(ProductDTOSchema)),
});
export type Department = z.infer<typeof DepartmentSchema>;

export const StoreCatalogueHttpSchema = {
  key: 'StoreCatalogue',
  shape: z.object({catalogType: z.enum(EStoreCatalogType), departments: z.array(DepartmentSchema)}),
};
export type StoreCatalogue = z.infer<typeof StoreCatalogueHttpSchema.shape>;
