/*
 * Drives a promotion's screen through a chain of requests: the selection if there is a slug, then
 * the stores, then the categories of these stores. The results are published as one state, which
 * turns to ready after the last step. Typing, a reload or a new address starts part or all of the
 * chain again, and request counters drop the answers that have become outdated. Cart amounts live
 * in a signal inside the state, so they can change without a new request.
 */
import {CartService} from '@lmco/cart-service';
import type {Effects} from '@lmco/core-runtime';
import {BaseModule, untrack} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import {debounce, isPointsEqual} from '@lmco/core-utils';
import {MIN_SEARCH_QUERY_LENGTH} from '@lmco/fmodule-catalog';
import {getCurrentAddressByFlag} from '@lmco/fmodule-multi-search';
import type {RetailerRow} from '@lmco/fmodule-store-filtered-screen';
import {getDataForListRetailers, sortStoresByRetailersOrder} from '@lmco/fmodule-store-filtered-screen';
import {getIsAgeConfirmed, publicAdultApi} from '@lmco/smodule-adult';
import {getChosenStoreIdFromEnv, publicChosenStoreApi} from '@lmco/smodule-chosen-store';
import {publicApi as publicOrderApi, syncOrderMsg} from '@lmco/smodule-current-order';
import {requestBy} from '@lmco/smodule-http';
import {promoCode as promoCodeService, publicPromoCodeApi} from '@lmco/smodule-promo-code';
import {makeAnalyticsHandlers} from './analytics';
import type {CartInfo} from './cart-info';
import {mapCartServiceToRetailerInfo, mapOrderToRetailersInfo} from './cart-info';
import type {CategoryFilter, PromoCategoryAnalytics} from './categories';
import {getCategoryFilters, getCurrentCategory, selectPromoCategoryAnalytics} from './categories';
import {FlatCategoriesHttpSchema, PromoSelectionHttpSchema, PromoStoresHttpSchema, paths} from './server';
import type {ReadyData, StateType} from './state';
import {
  makeEmptyState,
  makeErrorState,
  makeInitState,
  makeLoadingState,
  makeReadyState,
  updateStateValues,
} from './state';

export type PromoScreenInputs = {
  /** Slug of a selection on the server. Without one, `initCategoryIds` contains the categories. */
  readonly slug?: string | undefined;
  readonly initCategoryIds?: readonly number[] | undefined;
  readonly shippingAddress?: ShipAddress | undefined;
  /** With "restaurant", only restaurants are searched. */
  readonly vertical?: string | undefined;
  readonly storesCategory?: string | undefined;
  readonly searchMultiretailSource?: string | undefined;
  readonly sourceScreen?: string | undefined;
  readonly type?: string | undefined;
};

const TYPING_DEBOUNCE_MS = 300;

/** Returns the query to send. A text that is too short counts as empty. */
const toQuery = (text: string): string => (text.trim().length >= MIN_SEARCH_QUERY_LENGTH ? text.trim() : '');

/** Returns the state for a newly selected store: all its categories of the promotion, without a filter. */
const getRetailerState = (
  activeRetailer: RetailerRow,
  activeRetailerIndex: number,
  flatCategories: ReadyData['flatCategories'],
) => {
  const activeCategory = getCurrentCategory(activeRetailer, flatCategories);
  const categoryFilters = getCategoryFilters(activeCategory);
  return {activeRetailer, activeRetailerIndex, activeCategory, categoryFilters, activeCategoryFilter: null};
};

/** A promotion that runs in several stores: these stores, and the categories of the selected one. */
export class PromoScreenModule extends BaseModule<PromoScreenInputs> {
  static override readonly moduleName = 'promo-multi-search';

  private readonly events = makeAnalyticsHandlers(this);
  private readonly isCartServiceEnabled = CartService.isEnabled;
  /**
   * Starts with the address from the inputs and is replaced when the customer's address changes.
   * Requests have to read this field and not `flags`, which keep the first address.
   */
  private shippingAddress = this.flags.shippingAddress;
  /**
   * Ids of the stores whose view has been reported for the current list. Cleared with each new
   * request for stores.
   */
  private readonly _viewedRetailerCards = new Set<number>();
  private _cartServiceRetailerPriceUnsubCbs: readonly (() => void)[] = [];

  /** Query of the next request for stores. */
  private query = '';
  // Numbers of the last requests. Responses to earlier ones are ignored.
  private lastSelectionRequest = 0;
  private lastStoresRequest = 0;
  /**
   * While this is set, a debounced search doesn't start a request. The typed text isn't lost:
   * `query` keeps it, and the request for stores that follows the selection reads it.
   */
  private isSelectionLoading = false;

  /**
   * The text and the cart amounts are signals of their own, so a keystroke or a cart change can
   * update them without replacing the whole state.
   */
  override readonly state = this.createSignal<StateType>(
    makeInitState({
      type: this.flags.type,
      currentQuery: '',
      inputValue: this.createSignal(''),
      itemsInCartByRetailer: this.createSignal<CartInfo>(new Map()),
      isSearchQueryEmpty: true,
      isAgeConfirmed: getIsAgeConfirmed(this.env),
    }),
  );

  /** Text in the search field. */
  readonly inputValue = untrack(this.state).data.inputValue;

  /** Delivery address. */
  get place(): ShipAddress | undefined {
    return this.shippingAddress;
  }

  /** Returns the promotion's parameters for the analytics of the product list. */
  getPromotionAnalytics(data: ReadyData): PromoCategoryAnalytics {
    return selectPromoCategoryAnalytics(data, this.flags);
  }

  private readonly search = debounce(() => {
    // The stores can only be requested after the promotion has loaded.
    if (!this.isSelectionLoading) this.load();
  }, TYPING_DEBOUNCE_MS);

  private hasStarted = false;

  /** Called when the screen has mounted. */
  override retain(): void {
    // Repeated calls must not subscribe or load a second time.
    if (this.hasStarted) return;
    this.hasStarted = true;
    this._execSubscriptionEffects();
    this.load();
  }

  /**
   * Ends the subscriptions that were made by messages. Those to the cart service and the pending
   * search are ended by the callbacks registered in `_execSubscriptionEffects`.
   */
  override onDispose(): Effects {
    return [publicAdultApi.removeSubscriber(this.id), publicOrderApi.removeSubscribeOrder(this.id)];
  }

  // Actions of the customer.

  readonly handleTextChanged = (text: string): void => {
    const {inputValue} = this.read().data;
    const query = toQuery(text);
    // A search is needed if the new text is long enough or the old one was. With a minimum of 3,
    // going from "mi" to "mil" searches for "mil", and going back to "mi" loads the unfiltered
    // stores, but going from "m" to "mi" just updates the field.
    if (query || toQuery(untrack(inputValue))) {
      this.query = query;
      // The response to the previous request is ignored.
      this.lastStoresRequest++;
      // Loading is shown at once, before the debounce ends, so the old stores aren't offered for a
      // text that no longer matches them.
      if (this.read().type !== 'Loading') this.state.set(makeLoadingState(this.read()));
      this.search();
    }
    inputValue.set(text);
  };

  readonly handleClearInput = (): void => this.handleTextChanged('');

  /**
   * The first press on a store selects it, and a press on the selected one opens it. The index
   * counts from 0, the reported position from 1.
   */
  readonly handlePressRetailer = (retailer: RetailerRow, index: number): void => {
    const state = this.read();
    const {storesCategory, searchMultiretailSource} = this.flags;
    this.events.retailerCardClicked(state, retailer, index + 1, storesCategory, searchMultiretailSource);
    if (state.type !== 'Ready') return;
    if (retailer.id === state.data.activeRetailer.id) {
      this.navigateToRetailerHome(retailer, index + 1);
      return;
    }
    this.chooseStore(retailer);
    // Choosing another store resets the filter, since the filters come from that store's own
    // categories. No request is needed: `flatCategories` holds the categories of all listed
    // stores.
    this.state.set(updateStateValues(state, getRetailerState(retailer, index, state.data.flatCategories)));
  };

  readonly handleSelectFilter = (filter: CategoryFilter, position: number): void => {
    const state = this.read();
    if (state.type !== 'Ready') return;
    this.events.categoryClicked({state, filter, position});
    // The chip for all categories has the id of the whole category, so choosing it means no
    // filter. If the category is "12,15", the chip "12,15" gives null and the chip "15" becomes
    // the filter.
    const activeCategoryFilter = filter.id === state.data.activeCategory?.id ? null : filter;
    this.state.set(updateStateValues(state, {activeCategoryFilter}));
  };

  /**
   * Takes the number of cards seen from the start of the list. After a call with 3, a call with 5
   * reports just positions 4 and 5.
   */
  readonly handleRetailersSeen = (count: number): void => {
    const state = this.read();
    if (state.type !== 'Ready') return;
    const {storesCategory, searchMultiretailSource} = this.flags;
    state.data.stores.slice(0, count).forEach((retailer, index) => {
      if (this._viewedRetailerCards.has(retailer.id)) return;
      this._viewedRetailerCards.add(retailer.id);
      this.events.retailerCardViewed(state, retailer, index + 1, storesCategory, searchMultiretailSource);
    });
  };

  /**
   * Starts over with an empty query. The existing signals are passed on to the new state, because
   * `inputValue` of this class was read once at construction and has to remain the signal that the
   * state uses.
   */
  readonly handleReloadPromoPage = (): void => {
    this.search.cancel();
    this.query = '';
    const {type, inputValue, itemsInCartByRetailer, isAgeConfirmed} = this.read().data;
    inputValue.set('');
    this.state.set(
      makeInitState({
        type,
        currentQuery: '',
        inputValue,
        itemsInCartByRetailer,
        isSearchQueryEmpty: true,
        isAgeConfirmed,
      }),
    );
    this.load();
  };

  // Updates from other modules.

  _adultStateChanged(): void {
    this.state.set(updateStateValues(this.read(), {isAgeConfirmed: getIsAgeConfirmed(this.provideEnv())}));
  }

  _orderChanged({msgType}: {readonly msgType?: string}): void {
    // Sync messages are skipped; other order changes may bring a new address or new amounts.
    if (msgType === syncOrderMsg.type) return;
    this.reloadIfAddressChanged();
    this.read().data.itemsInCartByRetailer.set(mapOrderToRetailersInfo(this.provideEnv()));
  }

  private _execSubscriptionEffects(): void {
    // Subscribers are registered by method name, here and for the order below, so renaming a
    // method means changing its string too.
    this.processFx([publicAdultApi.addSubscriber('_adultStateChanged', this.id)]);
    this.addOnDisposeCb(() => this.search.cancel());
    if (!this.isCartServiceEnabled) {
      this.processFx([publicOrderApi.subscribeOrder(this.id, '_orderChanged')]);
      return;
    }
    // The cart service names stores by strings, while the cart map uses numbers as keys. Without
    // the conversion, an update would add a second entry instead of replacing the first.
    const update = (changes: readonly {readonly storeId: string}[]) =>
      this.updateCartInfo(changes.map(({storeId}) => Number(storeId)));
    // The last entry is a function that looks up the price subscriptions when it runs. They change
    // with each list of stores, so the ones that exist now would be the wrong ones to end.
    const unsubscribers = [
      CartService.createSubscriptionToLocalItemsChanges(update),
      CartService.createSubscriptionToItemsBatchResponse(update),
      CartService.createSubscriptionToClusterWasDeletedEvent(update),
      CartService.createSubscriptionToCartWasUpdatedEvent(() => {
        this.reloadIfAddressChanged();
        // The cart was changed on another device or in another tab.
        this.updateCartInfo([...untrack(this.read().data.itemsInCartByRetailer).keys()]);
      }),
      () => this.unsubscribeFromPrices(),
    ];
    for (const end of unsubscribers) this.addOnDisposeCb(end);
  }

  /**
   * Reads the state without subscribing the caller to it.
   */
  private read(): StateType {
    return untrack(this.state);
  }

  private fail(): void {
    this.state.set(makeErrorState(this.read()));
  }

  private load(): void {
    const {slug} = this.flags;
    // The selection is loaded once and kept in the state, so later searches go straight to the
    // stores.
    if (slug && !this.read().data.promoSelection) void this.loadPromoSelection(slug);
    else void this.loadStores();
  }

  private async loadPromoSelection(slug: string): Promise<void> {
    const load = ++this.lastSelectionRequest;
    // Also outdates a request for stores that is still running, as its answer wouldn't belong to
    // the new selection.
    this.lastStoresRequest++;
    this.isSelectionLoading = true;
    const answer = await requestBy(this, 'get', {
      path: paths.promoSelection(slug),
      schema: PromoSelectionHttpSchema,
    }).catch(() => undefined);
    // This check comes before the flag is cleared. An outdated answer must leave the flag set for
    // the newer request that is still running.
    if (load !== this.lastSelectionRequest) return;
    this.isSelectionLoading = false;
    if (!answer) {
      this.fail();
      return;
    }
    const {promoSelection} = answer.data;
    // Has to be stored before `loadStores`, which takes the categories and the order of the stores
    // from the state.
    this.state.set(updateStateValues(this.read(), {promoSelection}));
    const {promoCode} = promoSelection;
    if (promoCode)
      this.processFx([
        // If the app was opened by a link, the module for promo codes may not run yet.
        promoCodeService.start(),
        publicPromoCodeApi.copyPromoCode({
          promoCode,
          showSnackbar: true,
          analyticsParams: {source: 'Deeplink_Mejrit'},
        }),
      ]);
    // A text that was typed in the meantime is searched for at once.
    this.search.cancel();
    await this.loadStores();
  }

  private async loadStores(): Promise<void> {
    const load = ++this.lastStoresRequest;
    // The query is fixed here, so the state later names the one that was sent, even if the field
    // has changed since.
    const {query, shippingAddress, flags} = this;
    this.unsubscribeFromPrices();
    this._viewedRetailerCards.clear();
    const {promoSelection} = this.read().data;
    const categoryIds = promoSelection?.categoryIds ?? flags.initCategoryIds ?? [];
    // Without categories or an address there is nothing to request, so the error is shown
    // directly.
    if (categoryIds.length === 0 || !shippingAddress) {
      this.fail();
      return;
    }
    const {lat, lon} = shippingAddress;
    const answer = await requestBy(this, 'get', {
      path: paths.stores({
        categoryIds,
        lat,
        lon,
        vertical: flags.vertical,
        storeLabels: flags.storesCategory,
        q: query || undefined,
      }),
      schema: PromoStoresHttpSchema,
    }).catch(() => undefined);
    // Comes before the check for a failure, so that a failed old request can't replace the state
    // of a newer one with an error.
    if (load !== this.lastStoresRequest) return;
    if (!answer) {
      this.fail();
      return;
    }
    const rows = getDataForListRetailers(answer.stores);
    const stores = promoSelection
      ? sortStoresByRetailersOrder(rows, {
          retailerIds: promoSelection.retailerIds ?? undefined,
          retailersOrder: promoSelection.retailersOrder ?? undefined,
        })
      : rows;
    const [first] = stores;
    if (!first) {
      const state = updateStateValues(this.read(), {currentQuery: query});
      // No stores for a typed query is an ordinary empty result. No stores without a query means
      // that the promotion has nothing to show, which counts as an error.
      this.state.set(query ? makeEmptyState(state) : makeErrorState(state));
      return;
    }
    const found = await requestBy(this, 'get', {
      path: paths.flatCategories(
        stores.map(({id}) => id),
        categoryIds,
      ),
      schema: FlatCategoriesHttpSchema,
    }).catch(() => undefined);
    // Checked again because the customer may have typed or the address may have changed during the
    // second request.
    if (load !== this.lastStoresRequest) return;
    if (found) this.show(query, stores, first, found.categories, answer.appliedFeatures);
    else this.fail();
  }

  private show(
    currentQuery: string,
    stores: readonly RetailerRow[],
    activeRetailer: RetailerRow,
    flatCategories: ReadyData['flatCategories'],
    appliedFeatures: unknown,
  ): void {
    // The first store becomes the active one. The message is left out if it is the chosen store
    // already.
    if (getChosenStoreIdFromEnv(this.provideEnv()) !== activeRetailer.id) this.chooseStore(activeRetailer);
    // Fills in the cart amounts before the state becomes ready, so the stores appear together with
    // their amounts.
    this.subscribeToCart(stores);
    this.state.set(
      makeReadyState(this.read(), {
        stores,
        ...getRetailerState(activeRetailer, 0, flatCategories),
        flatCategories,
        appliedFeatures,
        currentQuery,
      }),
    );
  }

  /**
   * Makes this the chosen store, so that products are added to its cart. The delivery method stays as it is.
   */
  private chooseStore({id: storeId}: RetailerRow): void {
    this.processFx([publicChosenStoreApi.commitStoreSelection({storeId, needNavigateToDetails: false})]);
  }

  private navigateToRetailerHome({id: storeId}: RetailerRow, position: number): void {
    const {shippingAddress, flags} = this;
    // Opening a store needs an address, so without one the press has no further effect.
    if (!shippingAddress) return;
    const {storesCategory, searchMultiretailSource, vertical} = flags;
    const {type} = this.read().data;
    this.processFx([
      publicChosenStoreApi.selectStore({
        storeId,
        shippingAddress,
        analyticsParams: {
          position,
          type,
          vertical,
          searchMultiretailSource,
          searchMultiretailJob: storesCategory,
        },
      }),
    ]);
  }

  // The cart.

  private subscribeToCart(stores: readonly RetailerRow[]): void {
    const {itemsInCartByRetailer} = this.read().data;
    if (!this.isCartServiceEnabled) {
      itemsInCartByRetailer.set(mapOrderToRetailersInfo(this.provideEnv()));
      return;
    }
    itemsInCartByRetailer.set(mapCartServiceToRetailerInfo(stores.map(({id}) => id)));
    // Replaces the list of unsubscribers without calling the old ones. `loadStores` has to call
    // `unsubscribeFromPrices` first, otherwise earlier subscriptions could no longer be ended.
    this._cartServiceRetailerPriceUnsubCbs = stores.map(({id}) =>
      CartService.createSubscriptionToClusterPrice(String(id), () => this.updateCartInfo([id])),
    );
  }

  private updateCartInfo(storeIds: readonly number[]): void {
    const {itemsInCartByRetailer} = this.read().data;
    // Later entries win, so the named stores are replaced and the others kept. If store 1 has 300
    // and store 2 has 0, an update of store 2 to 150 gives 300 and 150.
    itemsInCartByRetailer.set(
      new Map([...untrack(itemsInCartByRetailer), ...mapCartServiceToRetailerInfo(storeIds)]),
    );
  }

  private unsubscribeFromPrices(): void {
    for (const end of this._cartServiceRetailerPriceUnsubCbs) end();
    // Emptying the list makes a second call harmless, for example when the screen is disposed
    // after a reload has already ended the subscriptions.
    this._cartServiceRetailerPriceUnsubCbs = [];
  }

  /** Reloads the promotion if the delivery address has moved, because other stores deliver there. */
  private reloadIfAddressChanged(): void {
    const address = getCurrentAddressByFlag({
      isCartServiceEnnabled: this.isCartServiceEnabled,
      env: this.provideEnv(),
    });
    // An unknown address keeps the current stores, and so does one with equal coordinates. A first
    // address, where there was none before, does cause a reload.
    if (!address || (this.shippingAddress && isPointsEqual(address, this.shippingAddress))) return;
    // Set before the reload, which reads the address from this field.
    this.shippingAddress = address;
    this.handleReloadPromoPage();
  }
}
