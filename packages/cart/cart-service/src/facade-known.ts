import {EShippingMethodKind} from '@lmco/core-utils';
import type {FetchOptions} from './cart-reader';
import {convertAddressToLegacyAddress, convertExtendedCartToLegacyExtendedCart} from './convert';
import type {StoreId} from './facade-items';
import {CartItems} from './facade-items';
import type {
  Cart,
  CartAddress,
  CartCluster,
  CartExtended,
  CartRetailer,
  LegacyAddress,
  LegacyExtendedCart,
} from './records';
import {
  getCartUuid,
  getClusterByStoreId,
  getCurrentAddress,
  getDCSRequestParams,
  getRetailers,
  getStores,
  isOfStore,
} from './state';

/** What is known of the cart. */
export class CartKnown extends CartItems {
  protected selectedStoreId: string | undefined;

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

  /** What the cart's page shows was read before the cart changed as a whole. */
  isPageBehind(): boolean {
    const cart = this.getCart();
    const shown = this.getExtendedCart();
    return cart !== null && (shown === null || shown.lastModifiedTimestamp < cart.lastModifiedTimestamp);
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
      this.cartService.chosenKinds.last ??
      state.cart.cart?.clusters[0]?.specification.shippingMethodKind
    );
  }

  /** The same for one store, whichever the customer looks at; nothing when they haven't chosen a way for it. */
  getShippingMethodKindOf(storeId: StoreId): string | undefined {
    const id = String(storeId);
    const kind = getClusterByStoreId(this.state, id)?.specification.shippingMethodKind;
    return kind ?? this.cartService.chosenKinds.byStore.get(id);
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
    return this.cartService.reader.fetchCart(options);
  }

  /** Where the customer's orders go, asked of the service where the device doesn't know; null when nothing is chosen. */
  fetchAddress(): Promise<CartAddress | null> {
    return this.cartService.fetchAddress();
  }
}
