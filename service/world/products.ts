import type {ProductDTO} from '../../packages/goods/smodule-products/src/server';
import {timestampOf, townTime} from '../time';
import {discountsEndAt, MAX_STOCK, type Offer} from './assortment';
import type {Goods} from './goods/model';
import {photoAt, photosAt} from './pictures';
import {needsAge, requirements} from './restrictions';
import {findRetailer} from './retailers';
import {ratingOf} from './reviews';

const GRAMS_IN_KILOGRAM = 1000;

const priceTypes = {piece: 'per_item', pack: 'per_pack', weight: 'per_kilo'} as const;

export interface ResponseContext {
  /** Base URL of the local service, for pictures. */
  service: string;
  now: number;
}

const roubles = (kopecks: number) => kopecks / 100;

/** The unit price that the app calculates with: per kilogram for weighed products, otherwise per pack. */
const unitPriceOf = ({sale, grams}: Goods, price: number) =>
  roubles(sale === 'weight' ? Math.round((price * GRAMS_IN_KILOGRAM) / grams) : price);

const tiersOf = ({tiers, price}: Offer) =>
  tiers.length === 0
    ? {}
    : {
        bmplInfo: Object.fromEntries(
          tiers.map(tier => [tier.from, Math.round((1 - tier.price / price) * 100)]),
        ),
        bmplValues: Object.fromEntries(tiers.map(tier => [tier.from, roubles(tier.price)])),
      };

/** The maximum number of packs in an order, which is never more than the stock. */
const maxPerOrderOf = ({limit, left}: Offer) => (left > 0 ? Math.min(limit ?? left, left) : limit);

/** Matches the strength in names such as "Ибупрофен 200 мг". */
const STRENGTH = /\d+(?:,\d+)?\s(?:мг|мкг|МЕ)(?![а-яё])/;

const scoreOf = (goods: Goods) => {
  const rating = ratingOf(goods);
  return rating
    ? {score: rating.score, scoreDetails: {commentCount: rating.count, feedbackCount: rating.count}}
    : {score: null, scoreDetails: null};
};

/** Returns a product in the format for lists, shelves and carts. */
export const productAnswerOf = (offer: Offer, {service, now}: ResponseContext): ProductDTO => {
  const {goods, price, left} = offer;
  const originalPrice = offer.oldPrice ?? price;
  const isCheaper = originalPrice > price;
  const retailer = findRetailer(offer.retailerId)!;
  return {
    id: offer.id,
    sku: goods.sku,
    retailerSku: offer.retailerSku,
    storeId: offer.storeId,
    retailerId: retailer.id,
    retailerName: retailer.name,
    vertical: retailer.vertical,
    name: goods.name,
    active: left > 0,
    ...(offer.giftFrom !== undefined && {gift: true}),

    price: roubles(price),
    originalPrice: roubles(originalPrice),
    unitPrice: unitPriceOf(goods, price),
    originalUnitPrice: unitPriceOf(goods, originalPrice),
    discount: roubles(originalPrice - price),
    discountEndsAt: isCheaper
      ? new Date(offer.isOfDay ? timestampOf(townTime(now).date, '23:59') : discountsEndAt(now)).toISOString()
      : null,
    ...tiersOf(offer),
    // If the number of discounted packs is limited, show how many are left. Restaurants have no stock.
    ...(isCheaper && offer.limit !== null && !retailer.menu
      ? {stockDiscountProductCount: MAX_STOCK, stockDiscountProductLeft: left}
      : {}),

    priceType: priceTypes[goods.sale],
    volume: goods.size.amount,
    volumeType: goods.size.unit,
    humanVolume: goods.size.text,
    gramsPerUnit: goods.grams,
    itemsPerPack: goods.pieces,
    maxPerOrder: maxPerOrderOf(offer),

    images: [photoAt(service, goods.picture)],
    labels: [],
    ...scoreOf(goods),

    requirements: goods.restriction ? [requirements[goods.restriction]] : [],
    adult: needsAge(goods),
    prescriptionDrug: goods.restriction === 'prescription',

    options: goods.options.map(({id, title, min, max, items}) => ({
      id,
      title,
      minItems: min,
      maxItems: max,
      items: items.map(({sku, name, price, picture, isExtra, isUsual}) => ({
        sku,
        name,
        price: roubles(price),
        selected: isUsual,
        additionalGroup: isExtra,
        image: picture && photoAt(service, picture),
      })),
    })),
    promoBadgeIds: [],
    doseDescription: STRENGTH.exec(goods.name)?.[0] ?? null,
  };
};

const nutrients = [
  ['protein', 'белки'],
  ['fat', 'жиры'],
  ['carbohydrate', 'углеводы'],
] as const;

const inRussian = (amount: number) => String(amount).replace('.', ',');

const nutritionOf = ({facts}: Goods) => {
  if (!facts) return [];
  const [protein, fat, carbohydrates] = facts;
  const energy = Math.round(protein * 4 + fat * 9 + carbohydrates * 4);
  return [
    {name: 'energy_value', presentation: 'ккал', value: String(energy)},
    ...nutrients.map(([name, presentation], index) => ({
      name,
      presentation,
      value: `${inRussian(facts[index]!)}\u00a0г`,
    })),
  ];
};

/** Returns a product with the additional data of its own screen. */
export const productPageAnswerOf = (offer: Offer, responseContext: ResponseContext): ProductDTO => {
  const {goods} = offer;
  const facts = [
    ['maker', 'Производитель', goods.maker],
    ['usage', 'Как принимать', goods.dose],
    ['country', 'Страна', goods.country],
    ['shelf_life', 'Срок хранения', goods.keeps],
    ['storage', 'Условия хранения', goods.storage],
  ] as const;
  return {
    ...productAnswerOf(offer, responseContext),
    images: photosAt(responseContext.service, goods.picture),
    description: goods.about,
    ingredients: goods.ingredients,
    properties: [
      ...nutritionOf(goods),
      ...facts.flatMap(([name, presentation, value]) => (value ? [{name, presentation, value}] : [])),
    ],
  };
};
