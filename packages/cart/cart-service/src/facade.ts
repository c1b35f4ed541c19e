import {noop} from '@lmco/core-utils';
import type {FetchOptions} from './cart-reader';
import {CartDeliveryMethods} from './delivery-methods';
import {isCartServiceChosen} from './engine';
import type {ClustersToCheckout, ClusterToDelete} from './operations';
import type {RteExtension} from './server';
import type {DeletedCluster} from './whole-cart';

/** How long a customer must pause adding products before the details for the cart screen are reloaded. */
const ADDING_PAUSE_MS = 2000;

let wholeCart: Promise<typeof import('./whole-cart')> | undefined;

/**
 * Cached, because a browser takes a frame to return even loaded code. After a failure, the next call tries
 * again.
 */
const loadWholeCart = () => {
  wholeCart ??= import('./whole-cart').catch(error => {
    wholeCart = undefined;
    throw error;
  });
  return wholeCart;
};

/**
 * The cart's interface for the whole app. Reading is synchronous, and selectors that read the cart run again
 * when it changes.
 */
class CartServiceFacade extends CartDeliveryMethods {
  /** Whether this module keeps the cart. Otherwise, and until the flags are known, the current order does. */
  get isEnabled(): boolean {
    return isCartServiceChosen();
  }

  /** Sets how many sets of cutlery each restaurant adds. */
  async changeCutleryCount(rteExtensions: readonly RteExtension[]): Promise<readonly RteExtension[]> {
    return (await loadWholeCart()).changeCutleryCount(++this.requestIdCounter, rteExtensions);
  }

  /** Deletes a store's part of the cart. */
  async deleteCluster(payload: ClusterToDelete): Promise<DeletedCluster> {
    const before = this.getExtendedCart();
    return (await loadWholeCart()).deleteCluster(++this.requestIdCounter, payload, before);
  }

  /**
   * Has the server create an order from these parts of the cart. Returns the result of the function that
   * `setCheckoutOrderHandler` has set.
   */
  async checkout({clustersIds}: ClustersToCheckout): Promise<unknown> {
    const {checkout, findChoiceToRepeat} = await loadWholeCart();
    const choice = findChoiceToRepeat(
      this.getCart(),
      clustersIds,
      this.cartService.chosenDeliveryMethods.last,
    );
    // The products already have this delivery method, so nothing moves.
    if (choice) this.requestStoreChange(choice).catch(noop);
    return checkout(++this.requestIdCounter, clustersIds);
  }

  /** Sets the function that takes the new order when a checkout begins. Without it, checkouts fail. */
  setCheckoutOrderHandler(take: (order: unknown) => unknown): void {
    this.cartService.setCheckoutOrderHandler(take);
  }

  /** Waits until a guest's products are in the account's cart after a sign-in. */
  whenMerged(): Promise<void> {
    return this.cartService.whenMerged();
  }

  /**
   * Call this after an order from this device. Otherwise its products would look as if another device had
   * removed them.
   */
  handleOrderPlaced(): void {
    this.cartService.writer.handleCartOperation();
  }

  /** Loads the cart with all details that the cart screen shows. */
  fetchExtendedCart(options?: Pick<FetchOptions, 'isShared'>): Promise<void> {
    return this.cartService.reader.loadForCartScreen(options);
  }

  /** Keeps the details for the cart screen up to date, so that it can open even without a connection. */
  keepScreenDetailsUpdated(): () => void {
    loadWholeCart().catch(noop);
    let isLoadingDetails = false;
    let known = '';
    let pause: ReturnType<typeof setTimeout> | undefined;
    const getSavedLines = () => this.getCartLines().filter(({uuid}) => uuid);
    const read = () => {
      const goods = getSavedLines().map(({offerId}) => offerId);
      const listed = new Set(this.getExtendedCart()?.items.map(({offerId}) => Number(offerId)));
      const hasNewProducts = goods.join() !== known && goods.some(offerId => !listed.has(offerId));
      if (isLoadingDetails || !hasNewProducts) return;
      isLoadingDetails = true;
      known = goods.join();
      // The cart screen loads the cart again when it opens, and shows the error.
      this.fetchCart({shouldFetchExtendedCart: true, isShared: true})
        .catch(() => {
          known = '';
        })
        .finally(() => {
          isLoadingDetails = false;
        });
    };
    /**
     * Products added on this device already have a row, so the details can wait until the customer pauses.
     * The first products of a store need a page of their own, and products from other devices have no row
     * yet, so both are loaded at once.
     */
    const loadWhenPaused = () => {
      clearTimeout(pause);
      const stores = this.getExtendedCart()?.clusters.map(({specification}) => specification.storeId);
      const hasRows = this.getUnlistedLines().every(({storeId, item}) => item && stores?.includes(storeId));
      pause = setTimeout(read, hasRows ? ADDING_PAUSE_MS : 0);
    };
    loadWhenPaused();
    const subscriptions = [
      this.createSubscriptionToCartWasUpdatedEvent(loadWhenPaused),
      this.createSubscriptionToAllBatchesWereCompleted(loadWhenPaused),
    ];
    return () => {
      clearTimeout(pause);
      for (const end of subscriptions) end();
    };
  }
}

export const CartService = new CartServiceFacade();
