import type {CartExtended, CartExtendedDTO} from '@lmco/cart-service';
import {convertCartDtoToCart} from '@lmco/cart-service';

type Item = CartExtended['items'][number] & {readonly product?: {readonly volumeType?: string | null}};

const convertItem = (item: Item): Item =>
  item.product?.volumeType === 'volume_type_unspecified'
    ? {...item, product: {...item.product, volumeType: 'items'}}
    : item;

/** Products without a known unit are counted by the piece. */
export const convertCartExtendedDtoToCartExtended = (dto: CartExtendedDTO): CartExtended => {
  const cart = convertCartDtoToCart(dto);
  return {...cart, items: cart.items.map(convertItem)};
};
