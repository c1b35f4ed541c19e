import {generateTranslation} from '@lmco/core-translation';
import {roundToMillionths} from '@lmco/core-utils';
import {NumberFormatter} from './numbers';

/** The texts of products and their units. */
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
          },
        },
      },
    },
  },
  'smoduleProducts',
);

const GRAMS_IN_KILOGRAM = 1000;

type Product = {readonly priceType?: string | null; readonly gramsPerUnit?: number | null};

/** What a number of packs or pieces is for the customer: "3 шт", "500 г", "1,5 кг". */
export const getQuantityLabel = ({priceType, gramsPerUnit}: Product, count: number): string => {
  const label = (unit: 'per_gram' | 'per_kilo' | 'per_item' | 'per_pack' | 'per_package', amount: number) =>
    t(`labels.${unit}`, {quantity: NumberFormatter.format(Math.max(amount, 1))});
  switch (priceType) {
    case 'per_kilo': {
      const unitGrams = gramsPerUnit ?? 0;
      const grams = roundToMillionths(count * unitGrams);
      // An empty line shows the weight of one unit.
      const shown = grams > 0 ? grams : unitGrams;
      return shown < GRAMS_IN_KILOGRAM
        ? label('per_gram', shown)
        : label('per_kilo', grams / GRAMS_IN_KILOGRAM);
    }
    case 'per_pack':
    case 'per_package':
      return label(priceType, count);
    default:
      return label('per_item', count);
  }
};
