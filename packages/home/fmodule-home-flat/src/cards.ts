import type {Product, ProductBadgeSet, ProductDTO} from '@lmco/smodule-products';
import {convertDtoToProduct} from '@lmco/smodule-products';
import type {Card, ListItem} from './state';

const products = new WeakMap<ProductDTO, Product>();

/** The same record each time: its page finds by it what it has shown before. */
export const productOf = (dto: ProductDTO): Product => {
  const product = products.get(dto) ?? convertDtoToProduct(dto);
  products.set(dto, product);
  return product;
};

/** What cards learn after they were laid out; the cart they read by themselves. */
export type CardChange = {
  readonly favorite?: {readonly productId: string | number; readonly isLike: boolean};
  /** All that are known, by sku. */
  readonly productBadges?: Readonly<Record<string, ProductBadgeSet | undefined>>;
};

const changeCard = (card: Card, change: CardChange): Card => {
  const {favorite} = change;
  const {id, sku} = card.dto;
  const isLike = favorite && String(favorite.productId) === String(id) ? favorite.isLike : card.isLike;
  const productBadges = change.productBadges?.[sku] ?? card.productBadges;
  return isLike === card.isLike && productBadges === card.productBadges
    ? card
    : {...card, isLike, productBadges};
};

/** Rows in which nothing has changed stay the same, so they aren't drawn again. */
export const changeCards = (rows: readonly ListItem[], change: CardChange): readonly ListItem[] =>
  rows.map(row => {
    if (row.type !== 'item') return row;
    const items = row.data.items.map(card => changeCard(card, change));
    return items.every((card, place) => card === row.data.items[place])
      ? row
      : {...row, data: {...row.data, items}};
  });
