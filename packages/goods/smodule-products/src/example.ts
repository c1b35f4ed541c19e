import {EPriceType} from './codes';
import type {ProductDTO} from './server';

/** For tests: an ordinary product, except for the given fields. */
export const makeProductDTO = (known: Partial<ProductDTO> = {}): ProductDTO => {
  const {id = 1, price = 100, originalPrice = price} = known;
  return {
    id,
    sku: String(id),
    retailerSku: `sku-${id}`,
    storeId: 1,
    name: 'Молоко',
    active: true,
    price,
    originalPrice,
    unitPrice: price,
    originalUnitPrice: originalPrice,
    discount: originalPrice - price,
    priceType: EPriceType.PER_ITEM,
    volume: 0,
    volumeType: '',
    humanVolume: '',
    gramsPerUnit: 0,
    itemsPerPack: 1,
    maxPerOrder: null,
    images: [],
    labels: [],
    score: null,
    requirements: [],
    options: [],
    promoBadgeIds: [],
    ...known,
  };
};
