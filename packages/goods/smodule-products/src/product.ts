import type {Requirement} from '@lmco/smodule-adult';
import type {ProductDTO, ProductImage, PromoBadgeDTO} from './server';

/** The subscription's mark is told by its `promoBadgeType`. */
export type ProductPromoBadge = PromoBadgeDTO & {readonly promoBadgeType: PromoBadgeDTO['type']};

type Derived = 'id' | 'images' | 'requirements' | 'bmplInfo' | 'scoreDetails' | 'mainTaxon';

/**
 * One offer of one product in one store: what the whole app shows, counts and puts into carts. Prices are roubles for a
 * pack; a pack of weighed goods has `gramsPerUnit` grams.
 */
export interface Product extends Readonly<Omit<ProductDTO, Derived>> {
  /** Of the offer; carts and orders know the product by it. */
  readonly id: string;
  /** The same as a number, for requests. */
  readonly serverId: number;
  readonly images: readonly ProductImage[];
  /** The same photos, for goods for adults while the age isn't confirmed. */
  readonly blurredImages: readonly ProductImage[];
  readonly requirements: readonly Requirement[];
  /** The age is asked before it is shown as it is, or added. */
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
