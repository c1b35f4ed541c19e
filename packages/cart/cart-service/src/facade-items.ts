import {withResolvers} from '@lmco/core-utils';
import {CartServiceModule} from './cart-service-module';
import type {RefusedItem, WrittenItem} from './item-changes';
import {listLines} from './item-changes';
import type {ItemSelector, LocalCartItem, SelectedOption} from './items';
import {
  convertToProductSelectedOptions,
  getLineKey,
  getLocalItem,
  getLocalItemsOf,
  getLocalItemsOfStore,
  getServerItem,
  selectorOf,
} from './items';
import type {ListedItem} from './listed-item';
import {toListedItem} from './listed-item';
import type {CartProduct, ProductPlace} from './product';
import {toSelector} from './product';
import type {State} from './state';

export type StoreId = string | number | null | undefined;

/** A line of the cart that has changed. */
export type ItemChange = {
  readonly storeId: string;
  readonly retailerSku: string;
  readonly options: readonly SelectedOption[];
  readonly offerId: number;
  readonly prevPacks: number;
};

/** What the service has said of a change. */
export type AnsweredChange = ItemChange &
  ({readonly type: 'success'; readonly uuid: string} | {readonly type: 'error'; readonly payload: unknown});

export type BatchResult = {readonly items: readonly WrittenItem[]; readonly errors: readonly RefusedItem[]};

/** What of a store lies in the cart: the sum in roubles, and the number of goods. */
export type StoreInCart = {readonly countInBasketValue: number; readonly countItemsInBasketValue: number};

const toAnswered = ({items, errors}: BatchResult): readonly AnsweredChange[] => [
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

/** Whoever waits for changes that never come, since a question stopped them, waits no longer than this. */
const NO_CHANGE_MS = 3000;

type ProductLine = ProductPlace & Partial<Pick<CartProduct, 'options'>>;

/** The goods in the cart, as the customer has them on the screen. */
export class CartItems {
  /** What was put in, by its line. */
  private readonly products = new Map<string, CartProduct>();

  protected get cartService(): CartServiceModule {
    return CartServiceModule.shared;
  }

  protected get state(): State {
    return this.cartService.state.get();
  }

  // News. Each gives the end of the subscription.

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
      callback(toAnswered(result)),
    );
  }

  /** Tells which lines went with a store's part of the cart. */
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

  /** Tells when the service counts a store's goods differently than the app did. */
  createSubscriptionToTotalCorrections(callback: () => void): () => void {
    return this.cartService.eventBus.subscribe('store_total_was_corrected', () => callback());
  }

  // What is known.

  /** With all options together. It is cheap to read, and a view that does hears of this product alone. */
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

  /** The line with just the options that are selected in the product. */
  getLocalCartItemByProduct(product: ProductLine): LocalCartItem | undefined {
    return getLocalItem(this.state.items, toSelector(product));
  }

  getLocalCartItemsBySelectorIgnoreOptions(place: ProductPlace): readonly LocalCartItem[] {
    return getLocalItemsOf(this.state.items, toSelector(place));
  }

  /** All lines of a product as one. */
  getLocalCartItemsAggregationByProduct(place: ProductPlace): LocalCartItem | undefined {
    const [first, ...others] = place.storeId ? this.getLocalCartItemsBySelectorIgnoreOptions(place) : [];
    return first && {...first, packs: others.reduce((sum, {packs}) => sum + packs, first.packs)};
  }

  /** How many different goods of the store lie in the cart. */
  getItemsCountByStoreId(storeId: StoreId): number {
    return getLocalItemsOfStore(this.state.items, String(storeId)).length;
  }

  /** What the store's goods in the cart cost together, in roubles; nothing when there are none. */
  getTotalPriceByStoreId(storeId: StoreId): number | undefined {
    return this.cartService.prices.getClusterTotalPrice(String(storeId));
  }

  /** The stores of which something lies in the cart, by their numbers. */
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

  /** Whether one of the lines that have changed is of this dish, whatever was chosen with it. */
  matchToSelectorsRTE(
    {storeId, retailerSku}: ProductPlace,
    changes: readonly Pick<ItemChange, 'storeId' | 'retailerSku'>[],
  ): boolean {
    return changes.some(change => change.storeId === String(storeId) && change.retailerSku === retailerSku);
  }

  // What is done to them.

  /** As many packs as given: at once on the screen, and in a moment at the service. */
  setPacks(product: CartProduct, packs: number): void {
    const key = getLineKey(toSelector(product));
    if (!this.products.has(key)) this.products.set(key, product);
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

  /** The line that plus and minus are about: the product's own, or else the last one with other options. */
  findLine<P extends CartProduct>(product: P): {readonly product: P; readonly packs: number} {
    const exact = this.getLocalCartItemByProduct(product);
    const line = exact ?? this.getLocalCartItemsBySelectorIgnoreOptions(product).at(-1);
    if (exact || !line) return {product, packs: exact?.packs ?? 0};
    const options = [...convertToProductSelectedOptions(line.selectedOptions)];
    return {product: {...product, options}, packs: line.packs};
  }

  /** What comes of the changes that were just made. Nobody else tells the customer about them. */
  getBatchItemsResult(): Promise<BatchResult> {
    const {eventBus, writer} = this.cartService;
    const {promise, resolve} = withResolvers<BatchResult>();
    const items: WrittenItem[] = [];
    const errors: RefusedItem[] = [];
    const finish = () => resolve({items, errors});
    const timer = setTimeout(() => this.hasUnsentItems() || finish(), NO_CHANGE_MS);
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
      writer.wait(),
    ];
    return promise.finally(() => {
      clearTimeout(timer);
      for (const end of subscriptions) end();
    });
  }

  /** Whether everything has reached the service, with its answers. */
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
      writer.wait(),
    ];
    if (!this.hasUnsentItems()) resolve(true);
    const ok = await promise;
    for (const end of subscriptions) end();
    return {ok, events};
  }

  private hasUnsentItems(): boolean {
    return this.cartService.read().items.isItemsDirty;
  }

  /** The goods of the whole cart, as the customer has them on the screen; those that the service has too have its id. */
  getCartLines(): readonly (LocalCartItem & {readonly uuid?: string | undefined})[] {
    const {items} = this.state;
    return listLines(items.localCartItemsState).map(item => ({
      ...item,
      uuid: getServerItem(items, selectorOf(item))?.uuid,
    }));
  }

  /** Goods in the cart that the service hasn't told its page of yet: as far as they are known, just as it will. */
  getUnlistedLines(): readonly {readonly storeId: string; readonly item: ListedItem | undefined}[] {
    const {cart, items} = this.state;
    const toKey = ({itemOptions, ...item}: Pick<ListedItem, 'storeId' | 'retailerSku' | 'itemOptions'>) =>
      getLineKey({...item, options: itemOptions});
    const listed = new Set(cart.cartExtendedDTO?.cart.items.map(toKey));
    return listLines(items.localCartItemsState).flatMap(line => {
      const key = getLineKey(selectorOf(line));
      return listed.has(key) ? [] : {storeId: line.storeId, item: toListedItem(line, this.products.get(key))};
    });
  }
}
