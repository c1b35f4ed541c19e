import {generateTranslation} from '@lmco/core-translation';
import type {ListedItem} from './listed-item';
import type {CartExtendedDTO} from './server';

const {t} = generateTranslation(
  {ru: {translation: {cartService: {nameless: 'Товар без\u00a0описания'}}}},
  'cartService',
);

/** Goods of which the service tells nothing are ordered all the same, unless the customer sees them and can take them out. */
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
