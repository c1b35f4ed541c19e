import {getLineKey, toSelector} from '@lmco/cart-service';
import type {ModelEffect} from '@lmco/core-models';
import type {Product} from '@lmco/smodule-products';
import * as actions from './actions';
import type {CartApi, ChosenGroup} from './state';
import {readCartItems} from './state';

type CartWrite = {
  readonly product: Product;
  readonly packs: number;
  readonly prevPacks: number;
  readonly options: readonly ChosenGroup[] | undefined;
  readonly onLineItemResolve: (() => void) | undefined;
};

const withOptions = (product: Product, groups: readonly ChosenGroup[] | undefined): Product =>
  groups
    ? {
        ...product,
        options: groups.map(({id, items}) => ({
          id,
          title: '',
          minItems: null,
          maxItems: null,
          items: items.map(({sku}) => ({name: '', sku, selected: true})),
        })),
      }
    : product;

export const createCartEffects = (cart: CartApi) => ({
  watchCart: (): ModelEffect => (dispatch, addOnDispose) => {
    const notifyCartChanged = () => dispatch(actions.cartItemsChanged(readCartItems(cart)));
    const subscriptions = [
      cart.createSubscriptionToLocalItemsChanges(notifyCartChanged),
      cart.createSubscriptionToItemsBatchResponse(notifyCartChanged),
      cart.createSubscriptionToClusterWasDeletedEvent(notifyCartChanged),
      cart.createSubscriptionToAllItemsWasUpdated(notifyCartChanged),
      cart.createSubscriptionToCartWasUpdatedEvent(notifyCartChanged),
    ];
    addOnDispose(() => {
      for (const end of subscriptions) end();
    });
  },

  addPacksEffect:
    ({product, packs, prevPacks, options, onLineItemResolve}: CartWrite): ModelEffect =>
    (dispatch, addOnDispose) => {
      const chosen = withOptions(product, options);
      const key = getLineKey(toSelector(chosen));
      const isRaise = packs > prevPacks;
      if (isRaise) dispatch(actions.productAddRequest({productId: product.id}));
      const end = cart.createSubscriptionToItemsBatchResponse(changes => {
        const answer = changes.find(change => getLineKey(change) === key);
        if (!answer) return;
        end();
        if (answer.type === 'error') return;
        onLineItemResolve?.();
        const outcome = {lineItemProduct: product, lineItemUuid: answer.uuid};
        if (isRaise) dispatch((prevPacks > 0 ? actions.productIncreased : actions.productAdded)(outcome));
      });
      addOnDispose(end);
      cart.setPacks(chosen, packs);
      if ((cart.getLocalCartItemByProduct(chosen)?.packs ?? 0) < packs)
        dispatch(actions.limitExceed({product}));
    },
});

export type CartEffects = ReturnType<typeof createCartEffects>;
