import {withResolvers} from '@lmco/core-utils';
import {CartServiceModule} from './cart-service-module';
import type {RefusedItem, WrittenItem} from './item-changes';
import {listLines} from './item-changes';
import type {ItemSelector, LocalCartItem, SelectedOption} from './items';
import {
  getLineKey,
  getLocalItem,
  getLocalItemsOf,
  getLocalItemsOfStore,
  getServerItem,
  selectorOf,
} from './items';
import type {ListedItem} from './listed-item';
import type {CartProduct, ProductPlace} from './product';
import {toSelector, withLineOptions} from './product';
import type {State} from './state';

export type StoreId = string | number | null | undefined;

/** A cart line that has changed. */
export type ItemChange = {
  readonly storeId: string;
  readonly retailerSku: string;
  readonly options: readonly SelectedOption[];
  readonly offerId: number;
  readonly prevPacks: number;
};

/** A change with the server's response. */
export type AnsweredChange = ItemChange &
  ({readonly type: 'success'; readonly uuid: string} | {readonly type: 'error'; readonly payload: unknown});

export type BatchResult = {readonly items: readonly WrittenItem[]; readonly errors: readonly RefusedItem[]};

/** A store's products in the cart: their total in roubles, and how many different ones there are. */
export type StoreInCart = {readonly countInBasketValue: number; readonly countItemsInBasketValue: number};

const toAnsweredChanges = ({items, errors}: BatchResult): readonly AnsweredChange[] => [
  ...items.map(({storeId, retailerSku, selectedOptions, offerId, prevPacks, uuid}) => ({
    type: 'success' as const,
    storeId,
    retailerSku,
    options: selectedOptions,
    offerId: Number(offerId) || 0,
    prevPacks,
    uuid,
  })),
  ...errors.map(({offerId, storeId, retailerSku, options, prevPacks, payload}) => ({
    type: 'error' as const,
    offerId,
    storeId,
    retailerSku,
    options,
    prevPacks,
    payload,
  })),
];

/** If the customer declines a question, no change begins, so callers wait no longer than this. */
const MAX_NO_CHANGE_WAIT_MS = 3000;

type ProductLine = ProductPlace & Partial<Pick<CartProduct, 'options'>>;

/** The items of the cart, as the customer sees them on the screen. */
export class CartItems {
  protected get cartService(): CartServiceModule {
    return CartServiceModule.shared;
  }

  protected get state(): State {
    return this.cartService.state.get();
  }

  // Subscriptions. Each function returns another one that unsubscribes.

  createSubscriptionToLocalItemsChanges(callback: (changes: readonly ItemChange[]) => void): () => void {
    return this.cartService.eventBus.subscribe(
      'local_cart_item_was_updated',
      ({product, prevPacks, localCartItem: {storeId, retailerSku, selectedOptions}}) =>
        callback([
          {storeId, retailerSku, options: selectedOptions, offerId: Number(product.id) || 0, prevPacks},
        ]),
    );
  }

  createSubscriptionToItemsBatchResponse(callback: (changes: readonly AnsweredChange[]) => void): () => void {
    return this.cartService.eventBus.subscribe('batch_items_response', result =>
      callback(toAnsweredChanges(result)),
    );
  }

  /** Reports the lines that were deleted with a store's part of the cart. */
  createSubscriptionToClusterWasDeletedEvent(callback: (changes: readonly ItemChange[]) => void): () => void {
    return this.cartService.eventBus.subscribe('cluster_deleted', ({deletedItems}) =>
      callback(
        deletedItems.map(({storeId, retailerSku, selectedOptions, packs}) => ({
          storeId,
          retailerSku,
          options: selectedOptions,
          offerId: 0,
          prevPacks: packs,
        })),
      ),
    );
  }

  createSubscriptionToAllItemsWasUpdated(callback: () => void): () => void {
    return this.cartService.eventBus.subscribe('items_were_updated', () => callback());
  }

  createSubscriptionToAllBatchesWereCompleted(callback: () => void): () => void {
    return this.cartService.eventBus.subscribe('all_batches_were_completed', () => callback());
  }

  createSubscriptionToBatchItemsWasCompletedWithNetworkError(callback: () => void): () => void {
    return this.cartService.eventBus.subscribe('batch_items_was_completed_with_network_error', () =>
      callback(),
    );
  }

  createSubscriptionToWrongProductEvent(
    callback: (event: {readonly product: CartProduct; readonly msg: string}) => void,
  ): () => void {
    return this.cartService.eventBus.subscribe('wrong_product', callback);
  }

  createSubscriptionToClusterPrice(
    storeId: StoreId,
    callback: (total: number | undefined) => void,
  ): () => void {
    return this.cartService.prices.subscribe(String(storeId), callback);
  }

  /** Reports when the server's total of a store differs from the app's. */
  createSubscriptionToTotalCorrections(callback: () => void): () => void {
    return this.cartService.eventBus.subscribe('store_total_was_corrected', () => callback());
  }

  // Reading items.

  /**
   * Returns the packs of a product with any options. A view that reads this re-renders only when this product
   * changes.
   */
  getPacks({storeId, retailerSku}: ProductPlace): number {
    return storeId && retailerSku ? this.cartService.packs.read(String(storeId), retailerSku) : 0;
  }

  getLocalCartItemBySelector({
    storeId,
    retailerSku,
    options,
  }: Omit<ItemSelector, 'storeId'> & {readonly storeId: StoreId}): LocalCartItem | undefined {
    return getLocalItem(this.state.items, {storeId: String(storeId), retailerSku, options});
  }

  /** Returns the line with exactly the options that are selected in the product. */
  getLocalCartItemByProduct(product: ProductLine): LocalCartItem | undefined {
    return getLocalItem(this.state.items, toSelector(product));
  }

  getLocalCartItemsBySelectorIgnoreOptions(place: ProductPlace): readonly LocalCartItem[] {
    return getLocalItemsOf(this.state.items, toSelector(place));
  }

  /** Returns all lines of a product as one, with the sum of their packs. */
  getLocalCartItemsAggregationByProduct(place: ProductPlace): LocalCartItem | undefined {
    const [first, ...others] = place.storeId ? this.getLocalCartItemsBySelectorIgnoreOptions(place) : [];
    return first && {...first, packs: others.reduce((sum, {packs}) => sum + packs, first.packs)};
  }

  /** Returns how many different products of the store are in the cart. */
  getItemsCountByStoreId(storeId: StoreId): number {
    return getLocalItemsOfStore(this.state.items, String(storeId)).length;
  }

  /** Returns the total of the store's products in roubles, or `undefined` if there are none. */
  getTotalPriceByStoreId(storeId: StoreId): number | undefined {
    return this.cartService.prices.getClusterTotalPrice(String(storeId));
  }

  /** Returns the stores that have products in the cart, by their ids. */
  getStoreInfoMap(): ReadonlyMap<number, StoreInCart> {
    return new Map(
      [...this.cartService.prices.getAllCartTotalPrices].flatMap(([storeId, countInBasketValue]) => {
        const id = Number(storeId);
        return id
          ? [[id, {countInBasketValue, countItemsInBasketValue: this.getItemsCountByStoreId(id)}] as const]
          : [];
      }),
    );
  }

  getCurrentCartPricesData(storeId: StoreId) {
    const id = String(storeId ?? 0);
    const {prices} = this.cartService;
    return {
      shipmentsCount: prices.getAllCartTotalPrices.size,
      cartTotal: prices.getCartTotalPrice(),
      activeCartTotal: prices.getClusterTotalPrice(id) ?? 0,
      hasItemsInActiveCart: this.state.items.localCartItemsState.has(id),
    };
  }

  /** Whether one of the changed lines is this dish, with any options. */
  matchToSelectorsRTE(
    {storeId, retailerSku}: ProductPlace,
    changes: readonly Pick<ItemChange, 'storeId' | 'retailerSku'>[],
  ): boolean {
    return changes.some(change => change.storeId === String(storeId) && change.retailerSku === retailerSku);
  }

  // Changing items.

  /** Sets the packs of a product. The screen shows them at once, and the server gets them a moment later. */
  setPacks(product: CartProduct, packs: number): void {
    this.cartService.setItemPacks(product, packs);
  }

  addOne(product: CartProduct): void {
    const line = this.findLine(product);
    this.setPacks(line.product, line.packs + 1);
  }

  removeOne(product: CartProduct): void {
    const line = this.findLine(product);
    this.setPacks(line.product, Math.max(line.packs - 1, 0));
  }

  /**
   * Returns the line that plus and minus change: the one with the product's options, otherwise the last one
   * with other options.
   */
  findLine<P extends CartProduct>(product: P): {readonly product: P; readonly packs: number} {
    const exact = this.getLocalCartItemByProduct(product);
    const line = exact ?? this.getLocalCartItemsBySelectorIgnoreOptions(product).at(-1);
    if (exact || !line) return {product, packs: exact?.packs ?? 0};
    return {product: withLineOptions(product, line.selectedOptions), packs: line.packs};
  }

  /**
   * Returns the outcome of the latest changes. The caller must tell the customer about errors, because no
   * snackbar is shown.
   */
  getBatchItemsResult(): Promise<BatchResult> {
    const {eventBus, writer} = this.cartService;
    const {promise, resolve} = withResolvers<BatchResult>();
    const items: WrittenItem[] = [];
    const errors: RefusedItem[] = [];
    const finish = () => resolve({items, errors});
    const timer = setTimeout(() => this.hasUnsentItems() || finish(), MAX_NO_CHANGE_WAIT_MS);
    const subscriptions = [
      eventBus.subscribe('batch_items_response', result => {
        items.push(...result.items);
        errors.push(...result.errors);
      }),
      eventBus.subscribe('all_batches_were_completed', finish),
      eventBus.subscribe('batch_items_was_completed_with_network_error', ({unsent}) => {
        if (unsent.length === 0) return;
        errors.push(...unsent);
        finish();
      }),
      writer.registerWaiter(),
    ];
    return promise.finally(() => {
      clearTimeout(timer);
      for (const end of subscriptions) end();
    });
  }

  /** Waits until all changes are sent. Returns whether they arrived, with the responses. */
  async waitForItemsCompletion(): Promise<{
    readonly ok: boolean;
    readonly events: readonly (readonly AnsweredChange[])[];
  }> {
    const {eventBus, writer} = this.cartService;
    const {promise, resolve} = withResolvers<boolean>();
    const events: (readonly AnsweredChange[])[] = [];
    const subscriptions = [
      this.createSubscriptionToItemsBatchResponse(changes => events.push(changes)),
      eventBus.subscribe('all_batches_were_completed', () => resolve(true)),
      eventBus.subscribe('batch_items_was_completed_with_network_error', () => resolve(false)),
      writer.registerWaiter(),
    ];
    if (!this.hasUnsentItems()) resolve(true);
    const ok = await promise;
    for (const end of subscriptions) end();
    return {ok, events};
  }

  private hasUnsentItems(): boolean {
    return this.cartService.read().items.isItemsDirty;
  }

  /**
   * Returns the items of the whole cart as the customer sees them. Those that the server has too have its
   * `uuid`.
   */
  getCartLines(): readonly (LocalCartItem & {readonly uuid?: string | undefined})[] {
    const {items} = this.state;
    return listLines(items.localCartItemsState).map(item => ({
      ...item,
      uuid: getServerItem(items, selectorOf(item))?.uuid,
    }));
  }

  /**
   * Returns items that the details of the cart screen lack so far, in the form of the server's response.
   * `item` is `undefined` if the product isn't known.
   */
  getUnlistedLines(): readonly {readonly storeId: string; readonly item: ListedItem | undefined}[] {
    const {cart, items} = this.state;
    const toKey = ({itemOptions, ...item}: Pick<ListedItem, 'storeId' | 'retailerSku' | 'itemOptions'>) =>
      getLineKey({...item, options: itemOptions});
    const listed = new Set(cart.cartExtendedDTO?.cart.items.map(toKey));
    return listLines(items.localCartItemsState).flatMap(line => {
      const key = getLineKey(selectorOf(line));
      const item = items.pressedLines.get(key)?.item;
      return listed.has(key) ? [] : {storeId: line.storeId, item: item && {...item, packs: line.packs}};
    });
  }
}
