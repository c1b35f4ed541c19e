import {getSizedImageUrl, NO_PRODUCT_PHOTO_IMG} from '@lmco/dsgn-sstm';
import type {RestrictionsInfo} from '@lmco/smodule-adult';
import {getRestrictedItemByStoreId, RestrictionEntity} from '@lmco/smodule-adult';
import {getBmplDiscountText} from '@lmco/smodule-bmpl-progress-snackbar';
import {GOODS_PHOTO_HEIGHT, getDosing, getScore, getSubtitle} from '@lmco/smodule-product-card';
import {getChosenTotal} from '@lmco/smodule-product-operations';
import {getLineItemsInfo} from '@lmco/smodule-products';
import {dateFormatter} from '@lmco/utils-formatters';
import type {ProductEntity} from './entities';
import type {FeedProduct} from './list-product';

/** What the list shows and what it doesn't. */
export type ListOptions = {
  /** Cards say how much cheaper several packs are. */
  readonly isBmplDiscountEnabled: boolean;
  /** Everything of the partner's is switched off. */
  readonly isDisableAllOV: boolean;
  /** Cards grow with their texts, so these are measured first. */
  readonly isProductCardRedesign: boolean;
  /** Goods to rate may stand among the rows. */
  readonly isCatalogFeedbacksCarouselEnabled: boolean;
};

export type AgeState = {
  readonly isAgeConfirmed: boolean;
  /** Nothing until the service has told its rules. */
  readonly restrictionsInfo?: RestrictionsInfo | undefined;
};

/** What the customer's own data say of a product. */
export type Marks = {
  readonly packs: number;
  readonly isFavorite: boolean;
  readonly age: AgeState;
};

const toSource = (address: string | undefined): ProductEntity['image'] =>
  address ? {uri: getSizedImageUrl(address, GOODS_PHOTO_HEIGHT)} : undefined;

/** Before the rules are known every product for adults counts as restricted. */
const isRestricted = ({storeId, requirements}: FeedProduct, {restrictionsInfo}: AgeState): boolean =>
  restrictionsInfo === undefined ||
  getRestrictedItemByStoreId(restrictionsInfo, storeId, RestrictionEntity.PRODUCT, requirements) !==
    undefined;

/** The photo as this customer may see it, and the real one for when he may see that. */
export const getImages = (
  product: FeedProduct,
  age: AgeState,
): Pick<ProductEntity, 'image' | 'originalImage'> => {
  const photo = toSource(product.images[0]?.smallUrl);
  const isMasked = product.isAdult && !age.isAgeConfirmed && isRestricted(product, age);
  return {
    image: (isMasked ? toSource(product.blurredImages[0]?.smallUrl) : photo) ?? NO_PRODUCT_PHOTO_IMG,
    originalImage: age.isAgeConfirmed ? undefined : photo,
  };
};

/** The numbers and texts that follow the cart. */
export const getCartFields = (product: FeedProduct, packs: number) => {
  const line = packs > 0 ? {packs, total: getChosenTotal(product)} : undefined;
  const info = getLineItemsInfo(line, product);
  return {
    packs,
    isAdded: packs > 0,
    total: Math.max(info.total, product.price),
    savingsPrice: info.savingsPrice,
    quantityLabel: info.quantityLabel,
    subtitle: getSubtitle(product, packs),
    dosing: getDosing(product),
  };
};

export const makeProductEntity = (
  product: FeedProduct,
  type: ProductEntity['type'],
  {packs, isFavorite, age}: Marks,
  options: Pick<ListOptions, 'isBmplDiscountEnabled' | 'isDisableAllOV'>,
): ProductEntity => ({
  type,
  id: product.id,
  sku: product.sku,
  retailerSku: product.retailerSku,
  storeId: product.storeId,
  name: product.name,
  isAdult: product.isAdult,
  isPrescriptionDrug: product.isPrescriptionDrug,
  isActive: product.active,
  price: product.price,
  originalPrice: product.originalPrice,
  stockDiscountProductCount: product.stockDiscountProductCount ?? undefined,
  stockDiscountProductLeft: product.stockDiscountProductLeft ?? undefined,
  discountEndsAt: product.discountEndsAt,
  retailerName: product.retailerName ?? undefined,
  retailerLogoUrl: product.retailerLogoUrl,
  store: product.store,
  redesignType: product.redesignType,
  isProductOfTheDay: product.isProductOfTheDay,
  ...getCartFields(product, packs),
  ...getImages(product, age),
  miniImageUrl: product.images[0]?.miniUrl,
  isFavorite,
  productBadges: null,
  discountBadge: {
    discount: product.discountPercent,
    discountEndsAt: dateFormatter(product.discountEndsAt, 'dd.MM'),
  },
  ratingBadge: {
    score: getScore(product.score),
    commentCount: String(product.scoreDetails?.commentCount || ''),
  },
  bmplDiscountText: options.isBmplDiscountEnabled
    ? getBmplDiscountText(product.bmplInfo, product.priceType)
    : '',
  isDisableAllOV: options.isDisableAllOV,
});
