import type {ListedItem} from '@lmco/cart-service';

/** A line of which the store has fewer packs than the customer wants, and how many it has. */
export type ChangedItem = {
  readonly cartItem: ListedItem & {readonly retailerId?: string | undefined};
  readonly nextPacks: number;
};

type Stocked = Pick<ListedItem, 'active' | 'packs' | 'product'>;

/** What is sold out shows as such in the cart, and isn't ordered. */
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
