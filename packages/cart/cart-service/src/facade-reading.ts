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

/** Functions that read the cart. */
export class ReadableCart extends CartItems {
  protected selectedStoreId: string | undefined;

  // Subscriptions.

  createSubscriptionToCartWasUpdatedEvent(callback: () => void): () => void {
    return this.cartService.eventBus.subscribe('cart_was_updated', () => callback());
  }

  createSubscriptionToExtendedCartWasUpdatedEvent(callback: () => void): () => void {
    return this.cartService.eventBus.subscribe('cart_extended_was_updated', () => callback());
  }

  // Reading the cart.

  getCart(): Cart | null {
    return this.state.cart.cart;
  }

  /** Whether there is a cart whose contents are still loading. */
  isCartAwaited(): boolean {
    return this.getCart() === null && getCartUuid(this.state) !== null;
  }

  getExtendedCart(): CartExtended | null {
    return this.state.cart.cartExtended;
  }

  /** Whether the details for the cart screen are older than the last change of the whole cart. */
  areScreenDetailsOutdated(): boolean {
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

  /** Whether this is the address of a customer whose session has ended, so the device must not store it. */
  hasAddressOfPreviousCustomer(): boolean {
    return this.cartService.hasPreviousCustomersAddress;
  }

  getLegacyCurrentAddress(): LegacyAddress | null {
    const address = this.getCurrentAddress();
    return address && convertAddressToLegacyAddress(address);
  }

  /**
   * Returns "BY_COURIER" or "PICKUP": the delivery method of the selected store, otherwise the last one
   * chosen.
   */
  getCurrentShippingMethodKind(): string | undefined {
    const {state, selectedStoreId} = this;
    const chosen = selectedStoreId === undefined ? undefined : getClusterByStoreId(state, selectedStoreId);
    return (
      chosen?.specification.shippingMethodKind ??
      this.cartService.chosenDeliveryMethods.last ??
      state.cart.cart?.clusters[0]?.specification.shippingMethodKind
    );
  }

  /** Returns the delivery method of any store, or `undefined` if the customer hasn't chosen one for it. */
  getShippingMethodKindOf(storeId: StoreId): string | undefined {
    const id = String(storeId);
    const kind = getClusterByStoreId(this.state, id)?.specification.shippingMethodKind;
    return kind ?? this.cartService.chosenDeliveryMethods.byStore.get(id);
  }

  isPickup(): boolean {
    return this.getCurrentShippingMethodKind()?.toLowerCase() === EShippingMethodKind.PICKUP;
  }

  /** Returns the cart's parameters for requests of delivery conditions. */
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
      // The latest delivery method of another store doesn't apply to this one.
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
      // Changes that wait for a connection don't block the customer.
      (items.isItemsDirty && !items.isItemsWaiting)
    );
  }

  /** Whether the store's part of the cart has products of this shipping category. */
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

  /** Returns the cart's parameters for all analytics events. */
  getAnalyticCommonParams(): Readonly<Record<'orderId' | 'deliveryMethod' | 'cityName', string | undefined>> {
    return {
      orderId: this.getCart()?.number,
      deliveryMethod: this.getCurrentShippingMethodKind()?.toLowerCase(),
      cityName: this.getCurrentAddress()?.city,
    };
  }

  /** Sets the store that the customer looks at. Other features read its part of the cart. */
  updateSelectedStoreId(storeId: StoreId): void {
    const before = this.getCurrentShippingMethodKind();
    this.selectedStoreId = storeId ? String(storeId) : undefined;
    this.cartService.prices.updateSelectedStoreId(this.selectedStoreId ?? null);
    // This store may have another delivery method than the previous one.
    if (this.getCurrentShippingMethodKind() !== before)
      this.cartService.sendEvent({type: 'cart_was_updated'});
  }

  fetchCart(options?: FetchOptions): Promise<void> {
    return this.cartService.reader.fetchCart(options);
  }

  /**
   * Returns the customer's delivery address, or null if none is chosen. Asks the server if the device has
   * none.
   */
  fetchAddress(): Promise<CartAddress | null> {
    return this.cartService.fetchAddress();
  }

  /** Whether the device has an address now. Another browser tab may have stored it. */
  async hasStoredAddress(): Promise<boolean> {
    return Boolean((await this.cartService.getPersistedCart())?.address);
  }
}
