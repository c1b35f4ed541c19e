import {generateTranslation} from '@lmco/core-translation';
import type {ListedItem} from './listed-item';
import type {CartExtendedDTO} from './server';

const {t} = generateTranslation(
  {ru: {translation: {cartService: {nameless: 'Товар без\u00a0описания'}}}},
  'cartService',
);

/**
 * Adds a placeholder if the server doesn't describe the product. Such items are ordered too, so the customer
 * must see them and be able to remove them.
 */
export const withProduct = (item: CartExtendedDTO['cart']['items'][number]): ListedItem => ({
  ...item,
  product: item.product ?? {
    productSku: '',
    name: t('nameless'),
    price: 0,
    unitPrice: 0,
    originalPrice: 0,
    priceType: '',
  },
});
