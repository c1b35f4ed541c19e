import {noop} from '@lmco/core-utils';
import type {FetchOptions} from './cart-reader';
import {isCartServiceChosen} from './engine';
import type {ClustersToCheckout, ClusterToDelete} from './operations';
import type {RteExtension} from './server';
import {CartWays} from './ways';
import type {DeletedCluster} from './whole-cart';

/** So long somebody who puts in goods stops before the cart's page is brought up to date. */
const PAUSE_MS = 2000;

let wholeCart: Promise<typeof import('./whole-cart')> | undefined;

/** Remembered, since a browser takes a frame to give out even code that it has. After a failure it is asked again. */
const loadWholeCart = () => {
  wholeCart ??= import('./whole-cart').catch(error => {
    wholeCart = undefined;
    throw error;
  });
  return wholeCart;
};

/** The cart, as the whole app uses it. Reads answer at once, and a view's selector that reads runs again with news. */
class CartServiceFacade extends CartWays {
  /** Whether the service keeps the cart; else, and until the flags are known, the current order is what counts. */
  get isEnabled(): boolean {
    return isCartServiceChosen();
  }

  /** How many sets of cutlery each restaurant adds. */
  async changeCutleryCount(rteExtensions: readonly RteExtension[]): Promise<readonly RteExtension[]> {
    return (await loadWholeCart()).changeCutleryCount(++this.requestIdCounter, rteExtensions);
  }

  /** Takes a store's part out of the cart. */
  async deleteCluster(payload: ClusterToDelete): Promise<DeletedCluster> {
    const before = this.getExtendedCart();
    return (await loadWholeCart()).deleteCluster(++this.requestIdCounter, payload, before);
  }

  /** Has the service make an order of these parts of the cart. Gives it as whoever keeps it knows it. */
  async checkout({clustersIds}: ClustersToCheckout): Promise<unknown> {
    const {checkout, findChoiceToRepeat} = await loadWholeCart();
    const choice = findChoiceToRepeat(this.getCart(), clustersIds, this.cartService.chosenKinds.last);
    // It goes that way already: nothing moves.
    if (choice) this.putStore(choice).catch(noop);
    return checkout(++this.requestIdCounter, clustersIds);
  }

  /** Says who keeps the order that a checkout begins with. Until somebody does, none begins. */
  setOrderTaker(take: (order: unknown) => unknown): void {
    this.cartService.setOrderTaker(take);
  }

  /** Right after a sign-in the guest's goods are on their way into the account's cart. */
  whenMerged(): Promise<void> {
    return this.cartService.whenMerged();
  }

  /** Its goods may have gone into a placed order from here: nobody has taken them on another device. */
  noteOrdered(): void {
    this.cartService.writer.noteChange();
  }

  /** With all that the cart's page shows. */
  fetchExtendedCart(options?: Pick<FetchOptions, 'isShared'>): Promise<void> {
    return this.cartService.reader.readForPage(options);
  }

  /** Has the cart's page open with what is in the cart, also without a connection. */
  keepReady(): () => void {
    loadWholeCart().catch(noop);
    let isReading = false;
    let known = '';
    let pause: ReturnType<typeof setTimeout> | undefined;
    const getWritten = () => this.getCartLines().filter(({uuid}) => uuid);
    const read = () => {
      const goods = getWritten().map(({offerId}) => offerId);
      const listed = new Set(this.getExtendedCart()?.items.map(({offerId}) => Number(offerId)));
      const hasNews = goods.join() !== known && goods.some(offerId => !listed.has(offerId));
      if (isReading || !hasNews) return;
      isReading = true;
      known = goods.join();
      // Whoever opens the page asks again, and hears what is wrong.
      this.fetchCart({shouldFetchExtendedCart: true, isShared: true})
        .catch(() => {
          known = '';
        })
        .finally(() => {
          isReading = false;
        });
    };
    /**
     * What the customer puts in here has its row already, and can wait until they pause. A store's first goods can't, since
     * they have a page of their own, nor can what comes from elsewhere.
     */
    const readSoon = () => {
      clearTimeout(pause);
      const stores = this.getExtendedCart()?.clusters.map(({specification}) => specification.storeId);
      const hasRows = this.getUnlistedLines().every(({storeId, item}) => item && stores?.includes(storeId));
      pause = setTimeout(read, hasRows ? PAUSE_MS : 0);
    };
    readSoon();
    const subscriptions = [
      this.createSubscriptionToCartWasUpdatedEvent(readSoon),
      this.createSubscriptionToAllBatchesWereCompleted(readSoon),
    ];
    return () => {
      clearTimeout(pause);
      for (const end of subscriptions) end();
    };
  }
}

export const CartService = new CartServiceFacade();
