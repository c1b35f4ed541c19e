import type {ListedItem} from '@lmco/cart-service';

/** A line of which the store has fewer packs than the customer wants, and how many it has. */
export type ChangedItem = {
  readonly cartItem: ListedItem & {readonly retailerId?: string | undefined};
  readonly nextPacks: number;
};

type Stocked = Pick<ListedItem, 'active' | 'packs' | 'product'>;

/** A sold out product isn't included: the cart marks it as such, and it isn't ordered. */
const hasFewer = ({active, packs, product: {maxPerOrder}}: Stocked): boolean =>
  active && Boolean(maxPerOrder) && packs > Number(maxPerOrder);

export const isAnyItemWithInsufficientStock = (items: readonly Stocked[]): boolean => items.some(hasFewer);

export const findChangedItems = (
  items: readonly ListedItem[],
  retailerId: string | undefined,
): readonly ChangedItem[] =>
  items
    .filter(hasFewer)
    .map(item => ({cartItem: {...item, retailerId}, nextPacks: Number(item.product.maxPerOrder)}));
