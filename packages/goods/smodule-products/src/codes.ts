/** How a product is sold. Unknown codes count as pieces. */
export const EPriceType = {
  PER_ITEM: 'per_item',
  PER_PACK: 'per_pack',
  PER_PACKAGE: 'per_package',
  /** By weight. A pack has `gramsPerUnit` grams, and `unitPrice` is the price of a kilogram. */
  PER_KILO: 'per_kilo',
} as const;
export type EPriceType = (typeof EPriceType)[keyof typeof EPriceType];

/** The units in which quantities are shown. Sizes of packs can have other units, too. */
export const EProductVolume = {Grams: 'g', Kilograms: 'kg'} as const;
export type EProductVolume = (typeof EProductVolume)[keyof typeof EProductVolume];

/** Why a product is shown. */
export const EProductLabel = {PERSONAL: 'personal', PROMO: 'promo'} as const;
export type EProductLabel = (typeof EProductLabel)[keyof typeof EProductLabel];

/** The kinds of items in a feed of recommendations. */
export const EEntities = {
  BANNER: 'banner',
  PRODUCT: 'product',
  PRODUCT_FEEDBACK_CAROUSEL: 'productFeedbackCarousel',
} as const;
export type EEntities = (typeof EEntities)[keyof typeof EEntities];

export const ProductGroupType = {TEXT: 'text'} as const;

export const GRAMS_IN_ONE_KILOGRAM = 1000;

/** The sale condition of products that are delivered by e-mail. */
export const DIGITAL_PRODUCT_SALE_CONDITION_ID = 11;
