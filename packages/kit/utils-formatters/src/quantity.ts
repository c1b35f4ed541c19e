import {generateTranslation} from '@lmco/core-translation';
import {roundToMillionths} from '@lmco/core-utils';
import {NumberFormatter} from './numbers';

/** Texts for products and their units. */
export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        smoduleProducts: {
          labels: {
            per_gram: '{{quantity}} г',
            per_kilo: '{{quantity}} кг',
            per_item: '{{quantity}} шт',
            per_pack: '{{quantity}} уп',
            per_package: '{{quantity}} уп',
            perItem: '{{quantity}} шт',
            perPack: '{{quantity}} уп',
            perGram: '{{quantity}} г',
            perKilo: '{{quantity}} кг',
            withoutQuantity: {
              per_gram: 'г',
              per_kilo: 'кг',
              per_item: 'шт',
              per_pack: 'уп',
              per_package: 'уп',
            },
          },
          productScreen: {pickup: 'Самовывоз'},
          accessibility: {
            productCardLabel: 'Товар {{name}}. Полная цена {{rubles}} рублей {{kopecks}} копеек',
            discountedPrice:
              'Цена со скидкой {{rubles}} рублей {{kopecks}} копеек. Скидка {{discount}} процентов',
            volumeTypes: {
              grams: 'граммов',
              kilograms: 'килограммов',
              liters: 'литров',
              milliliters: 'миллилитров',
              items: 'штук',
              tablets: 'таблеток',
              capsules: 'капсул',
              gigabytes: 'гигабайт',
              centimeters: 'сантиметров',
              meters: 'метров',
            },
          },
        },
      },
    },
  },
  'smoduleProducts',
);

const GRAMS_IN_KILOGRAM = 1000;

type PricedProduct = {readonly priceType?: string | null};
type WeighedProduct = PricedProduct & {readonly gramsPerUnit?: number | null};

export type FormattedQuantity = {
  readonly formattedQuantity: number;
  /** Set only for products sold by weight. Without the weight of a pack, they are counted as items. */
  readonly volumeType?: 'g' | 'kg' | 'items';
};

/**
 * Returns a cart line's quantity in the unit that is shown. For products sold by weight, `quantity` is in
 * kilograms.
 */
export const formatQuantity = (
  {priceType, gramsPerUnit}: WeighedProduct,
  quantity: number,
): FormattedQuantity => {
  if (priceType !== 'per_kilo') return {formattedQuantity: quantity};
  // A line with quantity zero shows the weight of one pack.
  const grams = roundToMillionths(quantity > 0 ? quantity * GRAMS_IN_KILOGRAM : (gramsPerUnit ?? 0));
  return grams < GRAMS_IN_KILOGRAM
    ? {formattedQuantity: grams, volumeType: 'g'}
    : {formattedQuantity: grams / GRAMS_IN_KILOGRAM, volumeType: 'kg'};
};

/** Like `formatQuantity`, but for a number of packs. */
export const formatPacks = (product: WeighedProduct, packs: number): FormattedQuantity => {
  const {priceType, gramsPerUnit} = product;
  if (priceType !== 'per_kilo') return {formattedQuantity: packs};
  return gramsPerUnit
    ? formatQuantity(product, (packs * gramsPerUnit) / GRAMS_IN_KILOGRAM)
    : {formattedQuantity: packs, volumeType: 'items'};
};

const getUnitKey = ({priceType}: PricedProduct, volumeType: string | undefined) => {
  switch (priceType) {
    case 'per_kilo':
      if (volumeType === 'items') return 'per_item';
      return volumeType === 'g' ? 'per_gram' : 'per_kilo';
    case 'per_pack':
    case 'per_package':
      return priceType;
    default:
      return 'per_item';
  }
};

/** "500 г", "2 уп". `quantity` must already be in the unit that is shown. */
export const formatQuantityText = (
  product: PricedProduct,
  quantity: number | string,
  volumeType?: string,
): string => t(`labels.${getUnitKey(product, volumeType)}`, {quantity});

/** The unit alone: "г", "уп". */
export const getFormattedVolume = (product: PricedProduct, volumeType?: string): string =>
  t(`labels.withoutQuantity.${getUnitKey(product, volumeType)}`);

/** Converts a number of packs to a label: "3 шт", "500 г", "1,5 кг". */
export const getQuantityLabel = (product: WeighedProduct, packs: number): string => {
  const {formattedQuantity, volumeType} = formatPacks(product, packs);
  return formatQuantityText(product, NumberFormatter.format(Math.max(formattedQuantity, 1)), volumeType);
};
