import type {RestrictionsInfo} from '@lmco/smodule-adult';
import {getRestrictedItemByStoreId, RestrictionEntity} from '@lmco/smodule-adult';
import {t} from '@lmco/utils-formatters';
import {EPriceType, EProductVolume} from './codes';
import type {Product} from './product';
import type {ProductImage} from './server';

type ProductWithPhotos = Pick<Product, 'isAdult' | 'images' | 'blurredImages'>;

/** The photos as this customer may see them. */
export const getShownImages = (
  {isAdult, images, blurredImages}: ProductWithPhotos,
  isAgeConfirmed: boolean,
): readonly ProductImage[] => (isAdult && !isAgeConfirmed ? blurredImages : images);

export const getPreviewUrls = (product: ProductWithPhotos, isAgeConfirmed: boolean): readonly string[] =>
  getShownImages(product, isAgeConfirmed).map(({previewUrl}) => previewUrl);

export const NutritionName = {
  PROTEIN: 'protein',
  FAT: 'fat',
  CARBOHYDRATE: 'carbohydrate',
  ENERGY: 'energy_value',
} as const;

const nutrients = new Set<string>(Object.values(NutritionName));

/** The texts and tables of the product screen. They are empty if the product has none. */
export const getProductDescription = ({description, ingredients, properties}: Product) => ({
  description: description ?? '',
  ingredients: ingredients ?? '',
  nutrition: (properties ?? []).filter(({name}) => nutrients.has(name)),
  details: (properties ?? [])
    .filter(({name}) => !nutrients.has(name))
    .map(({name, presentation, value}) => ({key: name, label: presentation, value})),
});

const NO_BREAK_SPACE = '\u00a0';

/** A product with everything that its own screen shows. */
export const getProductForRender = (
  product: Product,
  restrictionsInfo: RestrictionsInfo | null | undefined,
  isAgeConfirmed = false,
) => {
  const isWeighed = product.priceType === EPriceType.PER_KILO;
  const {storeId, requirements} = product;
  return {
    ...product,
    previewImages: getPreviewUrls(product, isAgeConfirmed),
    isRestricted:
      getRestrictedItemByStoreId(restrictionsInfo, storeId, RestrictionEntity.PRODUCT, requirements) !==
      undefined,
    formattedPrice: isWeighed ? product.unitPrice : product.price,
    formattedOriginalPrice: isWeighed ? product.originalUnitPrice : product.originalPrice,
    formattedHumanVolume: isWeighed
      ? t('labels.perKilo', {quantity: 1})
      : product.humanVolume.replaceAll(' ', NO_BREAK_SPACE),
    ...getProductDescription(product),
  };
};
export type ProductForRender = ReturnType<typeof getProductForRender>;

/** The translation key for the quantity that the price is for. */
export const getQuantityLabel = (product?: Pick<Product, 'priceType'>, volumeType?: string) => {
  switch (product?.priceType) {
    case EPriceType.PER_PACK:
    case EPriceType.PER_PACKAGE:
      return 'labels.perPack';
    case EPriceType.PER_KILO:
      return volumeType === EProductVolume.Grams ? 'labels.perGram' : 'labels.perKilo';
    default:
      return 'labels.perItem';
  }
};
