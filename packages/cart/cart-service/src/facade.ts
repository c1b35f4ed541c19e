import type {ShipAddress} from '@lmco/core-utils';
import {EShippingMethodKind, withResolvers} from '@lmco/core-utils';
import {Paths} from '@lmco/smodule-http';
import {deprecatedSnackbarApi} from '@lmco/smodule-snackbar';
import type {FetchOptions} from './cart-service-module';
import {
  convertAddressToLegacyAddress,
  convertExtendedCartToLegacyExtendedCart,
  convertShipAddressToAddress,
} from './convert';
import {isCartServiceChosen} from './engine';
import {WrongCartError} from './errors';
import type {StoreId} from './facade-items';
import {CartItems} from './facade-items';
import type {ClustersToCheckout, ClusterToDelete, StoreChoice} from './operations';
import type {FailureEvent} from './outcome';
import {awaitOutcome} from './outcome';
import type {
  Cart,
  CartAddress,
  CartCluster,
  CartExtended,
  CartRetailer,
  DeliveryAddress,
  LegacyAddress,
  LegacyExtendedCart,
} from './records';
import type {RteExtension, ShipLoss} from './server';
import {ShipLossHttpSchema} from './server';
import {
  getCartUuid,
  getClusterByStoreId,
  getCurrentAddress,
  getDCSRequestParams,
  getRetailers,
  getStores,
  isOfStore,
} from './state';
import {t} from './texts';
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
class CartServiceFacade extends CartItems {
  private requestIdCounter = 0;
  private lastSelectedShippingMethodKind: string | undefined;
  private readonly chosenKinds = new Map<string, string>();
  private selectedStoreId: string | undefined;

  /** Whether the service keeps the cart; else, and until the flags are known, the current order is what counts. */
  get isEnabled(): boolean {
    return isCartServiceChosen();
  }

  // News.

  createSubscriptionToCartWasUpdatedEvent(callback: () => void): () => void {
    return this.cartService.eventBus.subscribe('cart_was_updated', () => callback());
  }

  createSubscriptionToExtendedCartWasUpdatedEvent(callback: () => void): () => void {
    return this.cartService.eventBus.subscribe('cart_extended_was_updated', () => callback());
  }

  // What is known.

  getCart(): Cart | null {
    return this.state.cart.cart;
  }

  /** There is a cart, and what it holds is still on its way. */
  isCartAwaited(): boolean {
    return this.getCart() === null && getCartUuid(this.state) !== null;
  }

  getExtendedCart(): CartExtended | null {
    return this.state.cart.cartExtended;
  }

  getExtendedCartLegacy(): LegacyExtendedCart | null {
    const {cartExtendedDTO} = this.state.cart;
    return cartExtendedDTO && convertExtendedCartToLegacyExtendedCart(cartExtendedDTO);
  }

  getClusters(): readonly CartCluster[] | undefined {
    return this.getExtendedCart()?.clusters;
  }

  getCurrentAddress(): CartAddress | null {
    return getCurrentAddress(this.state);
  }

  /** The customer whose address it was has signed out, and the guest has begun nothing there. */
  isAddressLeftBehind(): boolean {
    return this.cartService.isLeftBehind;
  }

  getLegacyCurrentAddress(): LegacyAddress | null {
    const address = this.getCurrentAddress();
    return address && convertAddressToLegacyAddress(address);
  }

  /** "BY_COURIER" or "PICKUP": how the chosen store's goods reach the customer, or else how it was last asked for. */
  getCurrentShippingMethodKind(): string | undefined {
    const {state, selectedStoreId} = this;
    const chosen = selectedStoreId === undefined ? undefined : getClusterByStoreId(state, selectedStoreId);
    return (
      chosen?.specification.shippingMethodKind ??
      this.lastSelectedShippingMethodKind ??
      state.cart.cart?.clusters[0]?.specification.shippingMethodKind
    );
  }

  /** The same for one store, whichever the customer looks at; nothing when they haven't chosen a way for it. */
  getShippingMethodKindOf(storeId: StoreId): string | undefined {
    const id = String(storeId);
    return getClusterByStoreId(this.state, id)?.specification.shippingMethodKind ?? this.chosenKinds.get(id);
  }

  isPickup(): boolean {
    return this.getCurrentShippingMethodKind()?.toLowerCase() === EShippingMethodKind.PICKUP;
  }

  /** What requests for delivery terms say of the cart. */
  getEtaParams(): {readonly shippingMethod: string | undefined; readonly address: CartAddress | null} {
    return {
      shippingMethod: this.getCurrentShippingMethodKind()?.toLowerCase(),
      address: this.getCurrentAddress(),
    };
  }

  getStoreConditionsRequestParams(storeId: number) {
    const {lat = 0, lon = 0, cartUuid} = getDCSRequestParams(this.state);
    return {
      storeId,
      orderNumber: '',
      cartUuid,
      // How the latest choice of another store goes says nothing of this one.
      shippingMethod: this.getShippingMethodKindOf(storeId)?.toLowerCase() ?? EShippingMethodKind.COURIER,
      lat,
      lon,
      cartTotal: this.getTotalPriceByStoreId(storeId) ?? 0,
    };
  }

  isCartBusy(): boolean {
    const {queue, items} = this.state;
    return (
      queue.current !== null ||
      queue.pending.length > 0 ||
      items.isItemsProcessing ||
      // What waits for the network keeps nobody from going on.
      (items.isItemsDirty && !items.isItemsWaiting)
    );
  }

  /** Whether the store's part of the cart holds goods of the category that the store ships in its own way. */
  hasClusterWithSelectedShippingCategoryId({
    storeId,
    shippingCategoryId,
  }: {
    readonly storeId: StoreId;
    readonly shippingCategoryId: string | number;
  }): boolean {
    if (!storeId) return false;
    const groups = this.getClusters()?.find(isOfStore(String(storeId)))?.groups ?? [];
    return groups.some(
      ({specification}) => String(specification.shippingCategoryId) === String(shippingCategoryId),
    );
  }

  getRetailerByStoreId(storeId: StoreId): CartRetailer | null {
    if (!storeId) return null;
    const store = getStores(this.state).find(({id}) => id === String(storeId));
    return getRetailers(this.state).find(({id}) => id === store?.retailerId) ?? null;
  }

  getCurrentVerticalAndShippingMethodKind(storeId: StoreId): {
    readonly vertical: string | null;
    readonly shippingMethodKind: string | null;
  } {
    return {
      vertical: this.getRetailerByStoreId(storeId)?.vertical.toLowerCase() ?? null,
      shippingMethodKind: this.getCurrentShippingMethodKind()?.toLowerCase() ?? null,
    };
  }

  /** The cart's part of what every event of analytics says. */
  getAnalyticCommonParams(): Readonly<Record<'orderId' | 'deliveryMethod' | 'cityName', string | undefined>> {
    return {
      orderId: this.getCart()?.number,
      deliveryMethod: this.getCurrentShippingMethodKind()?.toLowerCase(),
      cityName: this.getCurrentAddress()?.city,
    };
  }

  // What is done to it.

  createCart(address: DeliveryAddress): Promise<Cart> {
    return this.request(['cart_created', 'cart_create_failed'], requestId =>
      this.cartService.processOperation({
        type: 'cart_creation',
        payload: {data: convertShipAddressToAddress(address)},
        requestId,
      }),
    );
  }

  changeAddress(address: DeliveryAddress): Promise<Cart> {
    return this.request(['address_changed', 'address_change_failed'], requestId =>
      this.cartService.processOperation({
        type: 'change_address',
        payload: {data: convertShipAddressToAddress(address)},
        requestId,
      }),
    );
  }

  async changeStore(choice: StoreChoice): Promise<Cart> {
    const address = this.getCurrentAddress();
    // A cart that couldn't be begun where the customer is comes first in the queue. The store tells if it fails again.
    if (address && getCartUuid(this.state) === null) this.createCart(address).catch(() => {});
    const before = this.lastSelectedShippingMethodKind;
    this.lastSelectedShippingMethodKind = choice.shippingMethodKind;
    try {
      const cart = await this.request(['store_changed', 'store_change_failed'], requestId =>
        this.cartService.processOperation({type: 'change_store', payload: choice, requestId}),
      );
      this.chosenKinds.set(choice.storeId, choice.shippingMethodKind);
      return cart;
    } catch (error) {
      this.lastSelectedShippingMethodKind = before;
      throw error;
    }
  }

  async changeShippingMethodKindOnCartScreen(choice: StoreChoice): Promise<boolean> {
    try {
      await this.changeStore(choice);
      return true;
    } catch {
      deprecatedSnackbarApi.showSnackbar({text: t('errors.somethingWentWrong')});
      return false;
    } finally {
      this.fetchCart().catch(() => {});
    }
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
    const choice = findChoiceToRepeat(this.getCart(), clustersIds, this.lastSelectedShippingMethodKind);
    if (choice) this.changeStore(choice).catch(() => {});
    return checkout(++this.requestIdCounter, clustersIds);
  }

  /** Says who keeps the order that a checkout begins with. Until somebody does, none begins. */
  setOrderTaker(take: (order: unknown) => unknown): void {
    this.cartService.setOrderTaker(take);
  }

  /** After a sign-out the guest goes on where the customer was. */
  async tryToCreateCartWithLastShipAddress(): Promise<Cart | null> {
    const address = this.getCurrentAddress();
    // The new cart knows of no choice yet: a store whose goods are collected would refuse them.
    const storeId = this.selectedStoreId ?? '';
    const shippingMethodKind = this.chosenKinds.get(storeId);
    this.chosenKinds.clear();
    if (shippingMethodKind) this.chosenKinds.set(storeId, shippingMethodKind);
    if (!address) return null;
    const store = shippingMethodKind ? {storeId, shippingMethodKind} : undefined;
    return this.request(['cart_created', 'cart_create_failed'], requestId =>
      this.cartService.createCartForGuest(address, requestId, store),
    );
  }

  /** The store that the customer looks at: its part of the cart is what others ask for. */
  updateSelectedStoreId(storeId: StoreId): void {
    const before = this.getCurrentShippingMethodKind();
    this.selectedStoreId = storeId ? String(storeId) : undefined;
    this.cartService.prices.updateSelectedStoreId(this.selectedStoreId ?? null);
    // This store's goods may go another way than those of the former one.
    if (this.getCurrentShippingMethodKind() !== before)
      this.cartService.sendEvent({type: 'cart_was_updated'});
  }

  fetchCart(options?: FetchOptions): Promise<void> {
    return this.cartService.fetchCart(options);
  }

  /** Right after a sign-in the guest's goods are on their way into the account's cart. */
  async whenMerged(): Promise<void> {
    const {current, pending} = this.state.queue;
    if (![current, ...pending].some(operation => operation?.type === 'merge_cart')) return;
    const {promise, resolve} = withResolvers<void>();
    const {eventBus} = this.cartService;
    const subscriptions = [
      eventBus.subscribe('cart_merged', () => resolve()),
      eventBus.subscribe('cart_merge_failed', () => resolve()),
    ];
    await promise;
    for (const end of subscriptions) end();
  }

  /** With all that the cart's page shows. */
  fetchExtendedCart(options?: Pick<FetchOptions, 'isShared'>): Promise<void> {
    return this.cartService.readForPage(options);
  }

  /** Has the cart's page open with what is in the cart, also without a connection. */
  keepReady(): () => void {
    loadWholeCart().catch(() => {});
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
    /** A store's first goods at once, since they have a page of their own, and others when the customer pauses. */
    const readSoon = () => {
      clearTimeout(pause);
      const stores = this.getExtendedCart()?.clusters.map(({specification}) => specification.storeId);
      const isOfKnownStore = getWritten().every(({storeId}) => stores?.includes(storeId));
      pause = setTimeout(read, isOfKnownStore ? PAUSE_MS : 0);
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

  /** Where the customer's orders go, asked of the service where the device doesn't know; null when nothing is chosen. */
  fetchAddress(): Promise<CartAddress | null> {
    return this.cartService.fetchAddress();
  }

  /** Has the cart go to this very door, and begins one where there is none. */
  async moveTo(address: DeliveryAddress): Promise<void> {
    if (this.cartService.isSettledAt(convertShipAddressToAddress(address))) return;
    const hasCart = getCartUuid(this.cartService.read()) !== null;
    try {
      await (hasCart ? this.changeAddress(address) : this.createCart(address));
    } catch (error) {
      if (!(error instanceof WrongCartError)) throw error;
      await this.createCart(address);
    }
  }

  /** What the cart would lose at another address. */
  async getLosses(
    address: ShipAddress,
    shippingMethodKind: string,
    pickupStoreId?: string | number,
  ): Promise<readonly ShipLoss[]> {
    // The service can speak only of goods that it knows: those that were just put in are told first.
    await this.waitForItemsCompletion();
    // After a start without a network nobody knows yet what is in the cart.
    if (!this.getCart() && getCartUuid(this.state) !== null) await this.fetchCart();
    const cart = this.getCart();
    if (!cart || this.getCartLines().length === 0) return [];
    const isPickup = shippingMethodKind === EShippingMethodKind.PICKUP;
    const {losses} = await this.cartService.execHttp('get', {
      path: Paths.ShipChanges(cart.number, {
        shippingMethodKind,
        addressParams: address,
        pickupStoreId: isPickup ? pickupStoreId : undefined,
      }),
      schema: ShipLossHttpSchema,
      isBackgroundTask: true,
    });
    return losses;
  }

  private async request(
    outcomes: readonly ['cart_created' | 'address_changed' | 'store_changed', FailureEvent],
    ask: (requestId: number) => void,
  ): Promise<Cart> {
    const requestId = ++this.requestIdCounter;
    const {cart} = await awaitOutcome(this.cartService.eventBus, outcomes, requestId, () => ask(requestId));
    return cart;
  }
}

export const CartService = new CartServiceFacade();
