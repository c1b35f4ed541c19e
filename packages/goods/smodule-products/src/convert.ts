import {toKopeck, toNotNaNNumberOr} from '@lmco/core-utils';
import {getBlurredImageUrl} from '@lmco/dsgn-sstm';
import {isAlcohol, isPrescriptionDrug, needsAgeCheck} from '@lmco/smodule-adult';
import type {ProductBadgeSet} from './badges';
import {EPriceType, GRAMS_IN_ONE_KILOGRAM} from './codes';
import type {Product, ProductPromoBadge} from './product';
import type {ProductDTO, ProductImage, PromoBadgeDTO} from './server';
import type {LineItem} from './sums';

const blur = ({miniUrl, smallUrl, previewUrl, productUrl, originalUrl}: ProductImage): ProductImage => ({
  miniUrl: getBlurredImageUrl(miniUrl),
  smallUrl: getBlurredImageUrl(smallUrl),
  previewUrl: getBlurredImageUrl(previewUrl),
  productUrl: getBlurredImageUrl(productUrl),
  originalUrl: getBlurredImageUrl(originalUrl),
});

/**
 * The photos of a product from a response, with the blurred ones that `useShownPhoto` shows until the age is
 * confirmed.
 */
export const convertPhotos = ({
  adult,
  requirements = [],
  images = [],
}: Partial<Pick<ProductDTO, 'adult' | 'requirements' | 'images'>>) => {
  const isAdult = adult ?? requirements.some(needsAgeCheck);
  // Products without an age limit are never blurred.
  return {isAdult, images, blurredImages: isAdult ? images.map(blur) : images};
};

/** Responses contain the ids of badges as numbers or as texts. */
const findBadges = (
  ids: ProductDTO['promoBadgeIds'],
  badges: readonly PromoBadgeDTO[],
): readonly ProductPromoBadge[] =>
  ids.flatMap(id => {
    const badge = badges.find(other => String(other.id) === String(id));
    return badge ? [{...badge, promoBadgeType: badge.type}] : [];
  });

/** `price` is the discounted price: with 80 and a discount of 20, the result is 20 percent. */
export const getDiscountPercent = (price: number, discount: number): number =>
  discount > 0 ? Math.round((discount / (price + discount)) * 100) : 0;

type Prices = Pick<ProductDTO, 'price' | 'originalPrice' | 'unitPrice' | 'originalUnitPrice' | 'discount'>;
type KnownPrices = {readonly [Key in keyof Prices]?: number | undefined} & Pick<
  ProductDTO,
  'price' | 'priceType' | 'gramsPerUnit'
>;

/** Calculates the prices that a response leaves out. The unit of a weighed product is a kilogram. */
export const completePrices = ({price, priceType, gramsPerUnit, ...known}: KnownPrices): Prices => {
  const {discount = Math.max((known.originalPrice ?? price) - price, 0)} = known;
  const isWeighed = priceType === EPriceType.PER_KILO && gramsPerUnit > 0;
  const unitPrice =
    known.unitPrice ?? (isWeighed ? toKopeck((price * GRAMS_IN_ONE_KILOGRAM) / gramsPerUnit) : price);
  return {
    price,
    originalPrice: known.originalPrice ?? toKopeck(price + discount),
    unitPrice,
    originalUnitPrice: known.originalUnitPrice ?? unitPrice,
    discount,
  };
};

const isEmpty = (table: object): boolean => Object.keys(table).length === 0;

/** `promoBadges` come from the same response. */
export const convertDtoToProduct = (dto: ProductDTO, promoBadges?: readonly PromoBadgeDTO[]): Product => {
  const {bmplInfo, requirements, promoBadgeIds, mainTaxon = null} = dto;
  const added = {
    ...convertPhotos(dto),
    serverId: dto.id,
    isAlcohol: requirements.some(isAlcohol),
    // Some responses contain only the mark, and others only the restriction.
    isPrescriptionDrug: dto.prescriptionDrug === true || requirements.some(isPrescriptionDrug),
    discountPercent: getDiscountPercent(dto.price, dto.discount),
    badges: promoBadges && findBadges(promoBadgeIds, promoBadges),
    mainTaxonId: mainTaxon?.id ?? null,
  };
  // Lists convert thousands of products at once. Spreading such a large object and adding to it would take
  // ten times as long.
  return Object.assign(added, dto, {
    id: String(dto.id),
    bmplInfo: bmplInfo && !isEmpty(bmplInfo) ? bmplInfo : null,
    scoreDetails: dto.scoreDetails ?? null,
    // 0 means no limit, too.
    maxPerOrder: dto.maxPerOrder || null,
    mainTaxon,
  });
};

/** The same product for the cart of another store. */
export const getProductWithSelectedStoreId = <P extends Pick<Product, 'storeId'>>({
  product,
  storeId,
}: {
  readonly product: P;
  readonly storeId: number;
}): P => ({...product, storeId});

/** A product as lists show it. */
export type ListProduct = Product & {
  readonly type: 'product';
  readonly lineItem?: LineItem | undefined;
  /** Whether this customer can't buy it in this store. */
  readonly isRestricted: boolean;
  /** `null` until they have loaded. */
  readonly productBadges: ProductBadgeSet | null;
};

type DecimalTextField = 'originalPrice' | 'unitPrice' | 'originalUnitPrice' | 'discount' | 'volume';
type MissingField = 'id' | 'active' | 'promoBadgeIds' | 'brand' | 'licenseInfo' | 'mainTaxon';

/** An advertised offer. Its numbers are decimal texts. */
export type OfferData = Readonly<
  Omit<ProductDTO, DecimalTextField | MissingField | 'price' | 'pricesBank' | 'requirements'>
> & {
  readonly legacyOfferID: number | string;
  readonly price: string;
  readonly pricesBank?: {
    readonly price: number | string;
    readonly unitPrice: number | string;
    readonly discount: number | string;
  } | null;
  readonly requirements?: ProductDTO['requirements'] | null;
} & {readonly [Key in DecimalTextField]?: string | null};

/** `undefined` for an offer whose price or id can't be read, because it must not be shown. */
export const convertOfferDataToProduct = (offer: OfferData): ListProduct | undefined => {
  const {legacyOfferID, price: priceText, pricesBank, requirements, ...rest} = offer;
  const price = toNotNaNNumberOr(priceText, undefined);
  const id = toNotNaNNumberOr(legacyOfferID, undefined);
  if (price === undefined || id === undefined) return undefined;
  const dto: ProductDTO = {
    ...rest,
    id,
    ...completePrices({
      price,
      originalPrice: toNotNaNNumberOr(offer.originalPrice, undefined),
      unitPrice: toNotNaNNumberOr(offer.unitPrice, undefined),
      originalUnitPrice: toNotNaNNumberOr(offer.originalUnitPrice, undefined),
      discount: toNotNaNNumberOr(offer.discount, undefined),
      priceType: offer.priceType,
      gramsPerUnit: offer.gramsPerUnit,
    }),
    volume: toNotNaNNumberOr(offer.volume, 0),
    pricesBank: pricesBank
      ? {
          price: toNotNaNNumberOr(pricesBank.price, 0),
          unitPrice: toNotNaNNumberOr(pricesBank.unitPrice, 0),
          discount: toNotNaNNumberOr(pricesBank.discount, 0),
        }
      : undefined,
    active: true,
    requirements: requirements ?? [],
    promoBadgeIds: [],
    brand: null,
    licenseInfo: null,
    mainTaxon: null,
  };
  return {...convertDtoToProduct(dto), type: 'product', isRestricted: false, productBadges: null};
};
