import type {Requirement} from '@lmco/smodule-adult';
import type {ProductDTO, ProductImage, PromoBadgeDTO} from './server';

/** `promoBadgeType` identifies the badge of the subscription. */
export type ProductPromoBadge = PromoBadgeDTO & {readonly promoBadgeType: PromoBadgeDTO['type']};

type DerivedField = 'id' | 'images' | 'requirements' | 'bmplInfo' | 'scoreDetails' | 'mainTaxon';

/**
 * One offer of one product in one store. This is what the whole app shows, counts and adds to carts. Prices
 * are in roubles for a pack. A pack of a weighed product has `gramsPerUnit` grams.
 */
export interface Product extends Readonly<Omit<ProductDTO, DerivedField>> {
  /** The id of the offer. Carts and orders identify the product by it. */
  readonly id: string;
  /** The same id as a number, for requests. */
  readonly serverId: number;
  readonly images: readonly ProductImage[];
  /** The same photos, blurred if the product is for adults. Shown until the age is confirmed. */
  readonly blurredImages: readonly ProductImage[];
  readonly requirements: readonly Requirement[];
  /** Whether the age must be confirmed before the product is shown unblurred, or added to the cart. */
  readonly isAdult: boolean;
  readonly isAlcohol: boolean;
  readonly isPrescriptionDrug: boolean;
  /** 0 without a discount. */
  readonly discountPercent: number;
  readonly bmplInfo: Readonly<Record<string, number>> | null;
  readonly scoreDetails: NonNullable<ProductDTO['scoreDetails']> | null;
  readonly badges?: readonly ProductPromoBadge[] | undefined;
  readonly mainTaxon: NonNullable<ProductDTO['mainTaxon']> | null;
  readonly mainTaxonId: number | null;
}
