import type {ShipAddress} from '@lmco/core-utils';
import {
  areShipAddressesEqual,
  EShippingMethodKind,
  noop,
  shippingAddressToKey,
  withResolvers,
} from '@lmco/core-utils';
import {deprecatedSnackbarApi} from '@lmco/smodule-snackbar';
import type {FetchOptions} from './cart-service-module';
import {
  convertAddressToLegacyAddress,
  convertExtendedCartToLegacyExtendedCart,
  convertShipAddressToAddress,
} from './convert';
import {isCartServiceChosen, isLossesCheckOff} from './engine';
import {MoveDeclinedError, WrongCartError} from './errors';
import type {StoreId} from './facade-items';
import {CartItems} from './facade-items';
import type {MoveQuestion} from './gate';
import {isAgreedTo, makeAskBeforeMoveEffect} from './gate';
import type {ClustersToCheckout, ClusterToDelete, StoreChoice} from './operations';
import type {FailureEvent} from './outcome';
import {awaitOutcome} from './outcome';
import type {CartProduct} from './product';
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
import {
  getCartUuid,
  getClusterByStoreId,
  getCurrentAddress,
  getDCSRequestParams,
  getRetailers,
  getStores,
  isOfStore,
} from './state';
import {findLosses} from './steps';
import {t} from './texts';
import type {DeletedCluster} from './whole-cart';

/** So long somebody who puts in goods stops before the cart's page is brought up to date. */
const PAUSE_MS = 2000;

/** So long the service needn't be asked again what the same move would cost: who looks first often moves at once. */
const CHECK_FRESH_MS = 3000;

/** To another address, or to a store, or by another way to the customer. */
type Move = Pick<MoveQuestion, 'isTogether'> & {
  readonly address?: DeliveryAddress | undefined;
  readonly choice?: StoreChoice | undefined;
};

const areOtherShops = (one: string | undefined, other: string | undefined): boolean =>
  one !== undefined && other !== undefined && one !== other;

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
  private readonly retailersOfPoints = new Map<string, string>();
  private readonly comingIn = new Map<string, Promise<boolean>>();
  /** The goods of each shop that the customer has had moved have a latest move of their own. */
  private latestMoves: readonly {readonly id: string | undefined}[] = [];
  private latestCheck:
    | {readonly key: string; readonly at: number; readonly losses: readonly ShipLoss[]}
    | undefined;
  private agreedLosses: readonly ShipLoss[] = [];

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

  /** Whoever has a cart already gets that one. It comes along to the address, unless the customer would lose goods by it. */
  async createCart(address: DeliveryAddress): Promise<Cart> {
    const cart = await this.request(['cart_created', 'cart_create_failed'], requestId =>
      this.cartService.processOperation({
        type: 'cart_creation',
        payload: {data: convertShipAddressToAddress(address)},
        requestId,
      }),
    );
    if (areShipAddressesEqual(cart.address, address)) return cart;
    await this.askBeforeMove({address});
    return this.putAddress(address);
  }

  changeAddress(address: DeliveryAddress): Promise<Cart> {
    return this.moveWhenAgreed({address}, () => this.putAddress(address));
  }

  changeStore(choice: StoreChoice, isTogether = false): Promise<Cart> {
    return this.moveWhenAgreed({choice, isTogether}, () => this.putStore(choice));
  }

  /** For whoever has asked already: the customer is asked again only about other losses. It holds for the next move. */
  noteConsent(losses: readonly ShipLoss[]): void {
    this.agreedLosses = losses;
  }

  hasConsent(losses: readonly ShipLoss[]): boolean {
    return isAgreedTo(losses, this.agreedLosses);
  }

  /** Nothing moves goods but through here. */
  private async moveWhenAgreed<Result>(move: Move, act: () => Promise<Result>): Promise<Result> {
    const shop = {id: this.findShop(move)};
    this.latestMoves = [...this.latestMoves.filter(({id}) => areOtherShops(id, shop.id)), shop];
    if (this.canCostGoods(move, shop.id)) await this.askBeforeMove(move);
    // An answer may come late: where the customer went last is where the goods go.
    if (!this.latestMoves.includes(shop))
      throw new MoveDeclinedError('The customer has gone on to another place');
    return act();
  }

  private isElsewhere({address}: Move): boolean {
    return address !== undefined && !areShipAddressesEqual(address, getCurrentAddress(this.state));
  }

  /** The retailer whose goods alone would move; nothing when nobody knows, or the whole cart does. */
  private findShop(move: Move): string | undefined {
    const {choice} = move;
    if (!choice || this.isElsewhere(move)) return undefined;
    return choice.retailerId ?? this.getRetailerByStoreId(choice.storeId)?.id;
  }

  private canCostGoods(move: Move, shopId: string | undefined): boolean {
    const {state} = this;
    const {choice} = move;
    const isElsewhere = this.isElsewhere(move);
    if (!isElsewhere && !choice) return false;
    if (getCartUuid(state) !== null && !state.items.isComplete) return true;
    const isThere = (storeId: string) =>
      storeId === choice?.storeId &&
      getClusterByStoreId(state, storeId)?.specification.shippingMethodKind === choice.shippingMethodKind;
    return this.getCartLines().some(
      ({storeId}) =>
        isElsewhere || !(isThere(storeId) || areOtherShops(this.getRetailerByStoreId(storeId)?.id, shopId)),
    );
  }

  /** Ends in a `MoveDeclinedError` when the customer would rather keep the goods, and fails when nobody can tell. */
  private async askBeforeMove({
    address = this.getCurrentAddress() ?? undefined,
    choice,
    isTogether,
  }: Move): Promise<void> {
    if (!address || isLossesCheckOff()) return;
    const shippingMethodKind = choice?.shippingMethodKind.toLowerCase() as EShippingMethodKind | undefined;
    const losses = await this.getLosses(
      address,
      shippingMethodKind ?? EShippingMethodKind.COURIER,
      choice?.storeId,
    );
    const agreed = this.agreedLosses;
    this.agreedLosses = [];
    if (!isTogether && isAgreedTo(losses, agreed)) return;
    const resultMsg = this.cartService.getCb<boolean>('agreed');
    const question = makeAskBeforeMoveEffect({losses, shippingMethodKind, isTogether, resultMsg});
    if (!(await this.cartService.execCb(resultMsg, question)))
      throw new MoveDeclinedError('The customer stays');
  }

  private putAddress(address: DeliveryAddress): Promise<Cart> {
    return this.request(['address_changed', 'address_change_failed'], requestId =>
      this.cartService.processOperation({
        type: 'change_address',
        payload: {data: convertShipAddressToAddress(address)},
        requestId,
      }),
    );
  }

  private async putStore(choice: StoreChoice): Promise<Cart> {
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

  /**
   * The customer would collect goods of the store, and has taken none: it comes into the cart with the first of them. A pickup
   * point, whose retailer is given, then gets all that is to be brought of its shop.
   */
  lookAt({storeId, shippingMethodKind}: StoreChoice, retailerOfPoint?: string): void {
    this.lastSelectedShippingMethodKind = shippingMethodKind;
    this.chosenKinds.set(storeId, shippingMethodKind);
    if (retailerOfPoint) this.retailersOfPoints.set(storeId, retailerOfPoint);
  }

  override setPacks(product: CartProduct, packs: number): void {
    const storeId = String(product.storeId);
    const isThere = !this.getCart() || getClusterByStoreId(this.state, storeId) !== undefined;
    if (isThere || packs === 0 || this.chosenKinds.get(storeId) !== 'PICKUP') super.setPacks(product, packs);
    else
      void this.bringIn(storeId).then(isIn => {
        // The same may have come along.
        const {packs: there = 0} = this.getLocalCartItemByProduct(product) ?? {};
        if (isIn) super.setPacks(product, there + packs);
      });
  }

  /** More presses may come before the answer. */
  private bringIn(storeId: string): Promise<boolean> {
    const isIn = this.comingIn.get(storeId) ?? this.askToBringIn(storeId);
    this.comingIn.set(storeId, isIn);
    return isIn.finally(() => this.comingIn.delete(storeId));
  }

  private async askToBringIn(storeId: string): Promise<boolean> {
    const retailerId = this.retailersOfPoints.get(storeId);
    // Another phone may have put in something to be brought.
    if (retailerId) await this.fetchCart().catch(noop);
    return this.changeShippingMethodKindOnCartScreen(
      {storeId, shippingMethodKind: 'PICKUP', retailerId},
      this.hasGoodsToDeliver(retailerId),
    );
  }

  /** Whether something of the shop is to be brought. */
  hasGoodsToDeliver(retailerId: StoreId): boolean {
    return (this.getCart()?.clusters ?? []).some(
      ({specification: {storeId, shippingMethodKind, ...shop}}) =>
        shop.retailerId === String(retailerId) &&
        shippingMethodKind === 'BY_COURIER' &&
        this.getItemsCountByStoreId(storeId) > 0,
    );
  }

  async changeShippingMethodKindOnCartScreen(choice: StoreChoice, isTogether = false): Promise<boolean> {
    try {
      await this.changeStore(choice, isTogether);
      return true;
    } catch (error) {
      if (!(error instanceof MoveDeclinedError))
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
    // It goes that way already: nothing moves.
    if (choice) this.putStore(choice).catch(() => {});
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

  /** Its goods may have gone into a placed order from here: nobody has taken them on another device. */
  noteOrdered(): void {
    this.cartService.writer.noteChange();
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

  /**
   * Has the cart go to this very door, and begins one where there is none. What it holds of a store may change its way at
   * once: the customer is asked about both together.
   */
  async moveTo(address: DeliveryAddress, choice?: StoreChoice): Promise<void> {
    const isThere = () => this.cartService.isSettledAt(convertShipAddressToAddress(address));
    if (isThere() && !choice) return;
    await this.moveWhenAgreed({address, choice}, async () => {
      if (!isThere()) await this.takeTo(address);
      if (choice) await this.putStore(choice);
    });
  }

  private async takeTo(address: DeliveryAddress): Promise<void> {
    const hasCart = getCartUuid(this.cartService.read()) !== null;
    try {
      await (hasCart ? this.putAddress(address) : this.createCart(address));
    } catch (error) {
      if (!(error instanceof WrongCartError)) throw error;
      await this.createCart(address);
    }
  }

  /**
   * What the cart would lose at another address, or, where a store is given, by another way to what it holds of the store's
   * shop: `pickup` there, or `by_courier` in place of it.
   */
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
    const way = {address, shippingMethodKind, pickupStoreId};
    const {stamp} = this.cartService.writer;
    const place = shippingAddressToKey(address);
    const key = [
      cart.uuid,
      cart.lastModifiedTimestamp,
      stamp,
      place,
      shippingMethodKind,
      pickupStoreId,
    ].join();
    if (this.latestCheck?.key === key && Date.now() - this.latestCheck.at < CHECK_FRESH_MS)
      return this.latestCheck.losses;
    const losses = await findLosses(this.cartService, cart.number, way);
    this.latestCheck = {key, at: Date.now(), losses};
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
