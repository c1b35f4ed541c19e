import type {CartService as Cart} from '@lmco/cart-service';
import {createCompositeId} from '@lmco/smodule-current-order';
import type {Product} from '@lmco/smodule-products';

export type CartApi = typeof Cart;

export type ChosenGroup = {readonly id: string; readonly items: readonly {readonly sku: string}[]};

/** One line of the cart. */
export type CompositeLineItem = {
  readonly packs: number;
  readonly options: readonly ChosenGroup[];
  readonly entityID: string;
  readonly lineItemUuid: string | undefined;
  readonly plannedToRemove?: unknown;
  readonly plannedToRemoveUuid?: string | undefined;
};

type LineItems = Readonly<Record<string, CompositeLineItem | undefined>>;

export type CartItemsState = {
  readonly compositeLineItems: LineItems;
  /** In the order in which the variants were added to the cart. */
  readonly productIdToCompositeIds: Readonly<Record<string, readonly string[]>>;
  readonly shippingMethodKind: string;
};

export type AdultSlice = {readonly isAgeConfirmed: boolean; readonly isEntityChecked: boolean};

export type State = CartItemsState & {
  readonly adult: AdultSlice;
  readonly alcoPickup: object;
  readonly prescriptionDrugPickup: object;
};

type WithLines = Pick<CartItemsState, 'compositeLineItems'>;
type WithId = Pick<Product, 'id'>;

export const getLineItem = (
  {compositeLineItems}: WithLines,
  product: WithId,
  options?: readonly ChosenGroup[],
): CompositeLineItem | undefined => compositeLineItems[createCompositeId(product.id, options)];

export const getPacks = (state: WithLines, product: WithId, options?: readonly ChosenGroup[]): number =>
  getLineItem(state, product, options)?.packs ?? 0;

/** Copies the planned removals to the new lines, because the cart doesn't know about them. */
export const populateCompositeLineItemsWithPlannedToRemoveData = (
  state: WithLines,
  compositeLineItems: LineItems,
): LineItems =>
  Object.fromEntries(
    Object.entries(compositeLineItems).flatMap(([id, item]) => {
      if (!item) return [];
      const {plannedToRemove, plannedToRemoveUuid} = state.compositeLineItems[id] ?? {};
      return [[id, {...item, plannedToRemove, plannedToRemoveUuid}]];
    }),
  );

const groupOptions = (
  selected: ReturnType<CartApi['getCartLines']>[number]['selectedOptions'],
): readonly ChosenGroup[] =>
  [...new Set(selected.map(({optionGroupId}) => optionGroupId))].map(id => ({
    id,
    items: selected
      .filter(({optionGroupId}) => optionGroupId === id)
      .map(({productSku}) => ({sku: productSku})),
  }));

export const readCartItems = (cart: CartApi): CartItemsState => {
  const lines = cart.getCartLines().map(({offerId, packs, selectedOptions, uuid}) => {
    const options = groupOptions(selectedOptions);
    const entityID = createCompositeId(offerId, options);
    return {offerId, entityID, item: {packs, options, entityID, lineItemUuid: uuid}};
  });
  const ids: Record<string, string[]> = {};
  for (const {offerId, entityID} of lines) {
    ids[offerId] ??= [];
    ids[offerId].push(entityID);
  }
  return {
    compositeLineItems: Object.fromEntries(lines.map(({entityID, item}) => [entityID, item])),
    productIdToCompositeIds: ids,
    shippingMethodKind: cart.getCurrentShippingMethodKind()?.toLowerCase() ?? '',
  };
};
