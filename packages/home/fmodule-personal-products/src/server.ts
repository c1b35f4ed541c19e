import * as z from '@lmco/core-schema';
import {endpoint, withQuery} from '@lmco/smodule-http';
import {ProductDTOSchema, PromoBadgeDTOSchema} from '@lmco/smodule-products';

const DepartmentSchema = z.object({
  id: z.number(),
  type: z.string(),
  viewType: z.string(),
  name: z.string(),
  subTitle: z.catch(z.string(), ''),
  slug: z.string(),
  productsCount: z.number(),
  products: z.validItems(z.extend(ProductDTOSchema, {storeId: z.string(), retailerId: z.string()})),
  image: z.optional(z.string()),
  deeplink: z.optional(z.string()),
});
export type DepartmentDTO = z.infer<typeof DepartmentSchema>;

export const PersonalProductsResponseSchema = z.object({
  /** Always `null`, so the server may leave it out. */
  deals: z.optional(z.nullSchema),
  isShelfService: z.boolean(),
  meta: z.object({totalCount: z.number()}),
  isNewIndex: z.boolean(),
  promoBadges: z.catch(z.validItems(PromoBadgeDTOSchema), []),
  departments: z.validItems(DepartmentSchema),
});
export type PersonalProductsAnswer = z.infer<typeof PersonalProductsResponseSchema>;

export const PersonalProductsHttpSchema = {
  key: 'PersonalProducts',
  shape: PersonalProductsResponseSchema,
};

type ShelfParams = {readonly shelfCode: string; readonly lat: number; readonly lon: number};

export const personalProductsPath = ({shelfCode, lat, lon}: ShelfParams) =>
  withQuery(endpoint`personal_products`, {shelfCode, lat, lon});
