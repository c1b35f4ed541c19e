import * as z from '@lmco/core-schema';
import {ERequirementType} from '@lmco/smodule-adult';
import {ProductGroupType} from './codes';

/** For fields that are often left out: a missing value and `null` mean the same. */
const filled = <Out>(schema: z.Schema<Out, boolean>, fallback: Out) =>
  z.mapped(z.nullish(schema), value => value ?? fallback) as z.Schema<Out, boolean> as z.Schema<Out>;

const text = z.nullish(z.string());
const number = z.nullish(z.number());

/** One photo in five sizes. */
export const ProductImageSchema = z.object({
  /** Small rows and notices. */
  miniUrl: z.string(),
  /** Cards. */
  smallUrl: z.string(),
  /** Favourites, the strip of previews. */
  previewUrl: z.string(),
  /** The product's page. */
  productUrl: z.string(),
  /** Zoomed in. */
  originalUrl: z.string(),
});
export type ProductImage = Readonly<z.infer<typeof ProductImageSchema>>;

/** What the customer chooses with a dish. */
export const ProductOptionSchema = z.object({
  id: z.string(),
  minItems: z.nullable(z.number()),
  /** `null` and 0 set no limit. */
  maxItems: z.nullable(z.number()),
  title: z.string(),
  items: z.whatFits(
    z.object({
      name: z.string(),
      sku: z.string(),
      selected: z.optional(z.boolean()),
      image: z.nullish(ProductImageSchema),
      /** An extra, rather than a way in which the group is meant. */
      additionalGroup: z.optional(z.boolean()),
      /** Roubles on top. */
      price: number,
    }),
  ),
});
export type ProductOption = z.infer<typeof ProductOptionSchema>;

/** One way in which a product comes, as sizes or tastes; each of its values is a product of its own. */
export const ProductGroupSchema = z.object({
  key: z.string(),
  name: z.string(),
  type: z.enum(ProductGroupType),
  values: z.whatFits(
    z.object({
      key: z.string(),
      name: z.string(),
      productId: z.string(),
      value: z.string(),
      selected: z.boolean(),
      active: z.boolean(),
      clickable: z.boolean(),
    }),
  ),
});
export type ProductGroup = z.infer<typeof ProductGroupSchema>;

/** The kind of the shop. */
export const ProductVerticalSchema = z.mapped(z.string(), vertical => vertical.toLowerCase());

/** The subscription's mark; lists send it beside their products. */
export const PromoBadgeDTOSchema = z.object({
  id: z.union([z.number(), z.string()]),
  type: z.literal('olvaprime'),
  attributes: z.object({
    name: z.string(),
    bannerButtonText: text,
    taxonId: z.union([z.number(), z.string()]),
  }),
});
export type PromoBadgeDTO = z.infer<typeof PromoBadgeDTOSchema>;

/** A restriction that we don't know yet, or can't read, restricts all the same. */
export const ProductRequirementSchema = z.catch(
  z.object({title: z.string(), type: z.catch(z.enum(ERequirementType), ERequirementType.UNKNOWN)}),
  {title: '', type: ERequirementType.UNKNOWN},
);

/**
 * A product as every answer embeds it: one offer of one store. An answer that leaves the store out, since its request
 * named it, extends this by `storeId: z.optional(z.number())`.
 */
export const ProductDTOSchema = z.object({
  /** Of the offer: this product in this store. */
  id: z.number(),
  sku: z.string(),
  retailerSku: z.string(),
  storeId: z.number(),
  retailerId: number,
  retailerName: text,
  vertical: z.nullish(ProductVerticalSchema),
  name: z.string(),
  active: z.boolean(),
  /** Only goes with other goods, at a price that nobody else pays. */
  gift: z.nullish(z.boolean()),

  // Roubles.
  price: z.number(),
  originalPrice: z.number(),
  unitPrice: z.number(),
  originalUnitPrice: z.number(),
  discount: z.number(),
  discountEndsAt: text,
  pricesBank: z.nullish(z.object({price: z.number(), unitPrice: z.number(), discount: z.number()})),
  /** From how many packs on which discount in percent. */
  bmplInfo: z.nullish(z.record(z.string(), z.number())),
  /** From how many packs on what one of them costs. */
  bmplValues: z.nullish(z.record(z.string(), z.number())),
  stockDiscountProductCount: z.trifle(number),
  stockDiscountProductLeft: z.trifle(number),

  priceType: z.string(),
  volume: z.catch(filled(z.number(), 0), 0),
  volumeType: filled(z.string(), ''),
  humanVolume: filled(z.string(), ''),
  pricePerBaseHumanVolume: text,
  gramsPerUnit: filled(z.number(), 0),
  itemsPerPack: filled(z.number(), 1),
  maxPerOrder: filled(z.nullable(z.number()), null),

  images: z.catch(z.whatFits(ProductImageSchema), []),
  labels: filled(z.whatFits(z.string()), []),
  score: z.catch(filled(z.nullable(z.number()), null), null),
  scoreDetails: z.nullish(z.object({commentCount: z.number(), feedbackCount: number})),

  requirements: z.vital(filled(z.array(ProductRequirementSchema), [])),
  adult: z.nullish(z.boolean()),
  prescriptionDrug: z.nullish(z.boolean()),

  options: z.vital(filled(z.array(ProductOptionSchema), [])),
  productGroups: z.nullish(z.catch(z.whatFits(ProductGroupSchema), [])),
  promoBadgeIds: filled(z.whatFits(z.union([z.number(), z.string()])), []),
  mainTaxon: z.nullish(z.object({id: z.number(), name: z.string()})),
  brand: z.unknown(),
  licenseInfo: z.unknown(),

  // The product's page.
  description: text,
  ingredients: text,
  doseDescription: text,
  properties: z.nullish(
    z.catch(z.whatFits(z.object({name: z.string(), presentation: z.string(), value: z.string()})), []),
  ),

  // Advertised goods.
  assetId: text,
  impressionId: text,
});
export type ProductDTO = z.infer<typeof ProductDTOSchema>;
