import type {AnsweredChange, GiftOffer, ItemChange, LegacyExtendedCart} from '@lmco/cart-service';
import {CartService} from '@lmco/cart-service';
import {BaseModule, getSharedInstance, makeDisposeEffect, none, untrack} from '@lmco/core-runtime';
import {toError, toNotNanNumberOrZero} from '@lmco/core-utils';
import type {BadgesUpdate} from '@lmco/smodule-badges';
import {publicApi as badgesApi, spawnBadgesStore} from '@lmco/smodule-badges';
import {Paths, requestBy} from '@lmco/smodule-http';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import {publicProductOperationApi} from '@lmco/smodule-product-operations';
import type {Product, ProductBadgeSet} from '@lmco/smodule-products';
import {EBadgesStateType, getAnalyticBadges, getAnalyticBadgesStatus} from '@lmco/smodule-products';
import type {SnackbarRequest} from '@lmco/smodule-snackbar';
import {publicSnackbarApi} from '@lmco/smodule-snackbar';
import toastGift from '../assets/gift.webp';
import type {Params} from './analytics';
import {analyticSelectors, giftAnalyticsEffects} from './analytics';
import type {GiftPlace} from './gift-product';
import {convertMultiProductDTOToGiftProduct, toGiftProduct} from './gift-product';
import {GIFT_PRODUCT_SCREEN} from './ids';
import {GiftHttpSchema} from './server';
import type {CartItemsStateMap, GiftCartItemState, ScreenAnalytics, ScreenSource, ScreenState} from './state';
import {CLOSED_SCREEN, formatPrice, resetCartItemState, withCartItemState} from './state';
import {t} from './texts';

/** The gift whose screen is open. */
type OpenGift = GiftPlace & {readonly offerId: string; readonly retailerSku: string};

export type GiftToOpen = OpenGift & {
  /** The total of other products from which the gift can be taken, in roubles. */
  readonly minCartPrice: number;
  /** Whether the customer can take the gift on that screen. */
  readonly hasControls: boolean;
  readonly analyticParams: ScreenSource;
};

export type GiftChange = {
  readonly product: Product;
  readonly analyticParams: Params;
  readonly analyticBeforeSendParams: Params;
};

type GiftInCart = {readonly offer: GiftOffer; readonly place: GiftPlace};

type Cluster = LegacyExtendedCart['cart']['clusters'][number];
type Item = LegacyExtendedCart['cart']['items'][number];

const NO_SOURCE: ScreenAnalytics = {source: '', position: 0, sourceScreenName: '', renderedImageIdxs: []};
const CART_SOURCE = {source: 'cart'};

const getPlace = ({specification}: Cluster): GiftPlace => ({
  storeId: specification.storeId ?? '',
  retailerId: specification.retailerId,
});

const isGiftOf =
  (storeId: string) =>
  (item: Item): boolean =>
    item.storeId === storeId && item.product?.gift === true;

/**
 * Gifts that stores sell for one rouble from a minimum order total. The module opens the gift's screen, adds
 * the gift to the cart and removes it, and tells the customer if it had to be removed.
 */
export class GiftFromOrderAmountModule extends BaseModule {
  static override readonly moduleName = 'gift-from-order-amount';

  static get shared(): GiftFromOrderAmountModule {
    return getSharedInstance(GiftFromOrderAmountModule);
  }

  readonly screenState = this.createSignal(CLOSED_SCREEN);
  readonly cartItemsStateMap = this.createSignal<CartItemsStateMap>(new Map());

  private screenAnalytics = NO_SOURCE;
  private openGift: OpenGift | undefined;
  /** Functions that end what the open screen has started. */
  private readonly screenCleanups = new Set<() => void>();
  /** Increases with each load of the screen, so that the response of an earlier load is ignored. */
  private loadNumber = 0;
  /** By store id, for the cart with `cartUuid`. */
  private readonly giftsInCart = new Map<string, GiftInCart>();
  private cartUuid: string | undefined;
  private lastSnackbar: SnackbarRequest | undefined;

  constructor() {
    super();
    this.addInitSubscriptions();
  }

  private addInitSubscriptions(): void {
    const subscriptions = [
      CartService.createSubscriptionToLocalItemsChanges(changes => this.handleLocalChanges(changes)),
      CartService.createSubscriptionToItemsBatchResponse(answers => this.handleAnswers(answers)),
      CartService.createSubscriptionToBatchItemsWasCompletedWithNetworkError(() => this.handleNetworkError()),
      CartService.createSubscriptionToAllBatchesWereCompleted(() => this.resetUnansweredChanges()),
      CartService.createSubscriptionToExtendedCartWasUpdatedEvent(() => this.syncWithCart()),
    ];
    for (const end of subscriptions) this.addOnDisposeCb(end);
    this.addOnDisposeCb(() => this.endScreen());
    this.syncWithCart();
  }

  // The gift screen.

  async openGiftCard({minCartPrice, hasControls, analyticParams, ...gift}: GiftToOpen): Promise<void> {
    const productId = toNotNanNumberOrZero(gift.offerId);
    if (productId === 0) return;
    this.endScreen();
    this.openGift = gift;
    this.screenAnalytics = {...analyticParams, renderedImageIdxs: []};
    this.screenState.set({...CLOSED_SCREEN, isLoading: true, priceForGift: minCartPrice});
    this.processFx([makeNavigateEffect({name: GIFT_PRODUCT_SCREEN, params: {hasControls}})]);
    this.screenCleanups.add(
      CartService.createSubscriptionToClusterPrice(gift.storeId, (total = 0) => {
        if (untrack(this.screenState).currentCartPrice !== total)
          this.updateScreen({currentCartPrice: total});
      }),
    );
    await this.handleReceiveScreenData(gift);
  }

  async refreshScreenData(): Promise<void> {
    if (this.openGift) await this.handleReceiveScreenData(this.openGift);
  }

  /** Called when the screen closes. */
  resetScreenState(): void {
    this.endScreen();
    this.openGift = undefined;
    this.screenAnalytics = NO_SOURCE;
    this.screenState.set(CLOSED_SCREEN);
  }

  private endScreen(): void {
    this.loadNumber++;
    for (const end of this.screenCleanups) end();
    this.screenCleanups.clear();
  }

  private updateScreen(data: Partial<ScreenState>): void {
    this.screenState.update(state => ({...state, ...data}));
  }

  private async handleReceiveScreenData(gift: OpenGift): Promise<void> {
    const load = ++this.loadNumber;
    this.updateScreen({isLoading: true, loadingError: undefined});
    try {
      const path = Paths.MultiProductById(gift.offerId);
      const answer = await requestBy(this, 'get', {path, schema: GiftHttpSchema});
      if (load !== this.loadNumber) return;
      const product = convertMultiProductDTOToGiftProduct(answer);
      this.updateScreen({
        product,
        isLoading: false,
        currentCartPrice: CartService.getTotalPriceByStoreId(gift.storeId) ?? 0,
        isGiftInCart: this.getIsGiftInCart(gift),
        isOutOfStock: !product.active || !this.getCurrentCartCluster(gift)?.gifts?.length,
      });
      const badges = await this.fetchProductBadges(gift, product.sku);
      if (load === this.loadNumber) this.updateScreen(badges);
    } catch (error) {
      if (load === this.loadNumber) this.updateScreen({isLoading: false, loadingError: toError(error)});
    }
  }

  private async fetchProductBadges(
    {storeId, retailerId}: GiftPlace,
    sku: string,
  ): Promise<{readonly badges: ProductBadgeSet; readonly badgesStateType: EBadgesStateType}> {
    const {id} = await spawnBadgesStore({productSku: []});
    const end = () => this.processFx([makeDisposeEffect({instanceModuleId: id})]);
    this.screenCleanups.add(end);
    const resultMsg = this.getCb<BadgesUpdate>('badges');
    const {state} = await this.execCb(resultMsg, [
      badgesApi.subscribe(this.id, resultMsg, id),
      badgesApi.fetchMonoBadges(id, {productSku: [sku], storeId, retailerId}),
    ]);
    const isLoaded = state.type === EBadgesStateType.LOADED;
    return {badges: (isLoaded && state.data.productBadges[sku]) || {}, badgesStateType: state.type};
  }

  private getIsGiftInCart({storeId, retailerSku}: Pick<OpenGift, 'storeId' | 'retailerSku'>): boolean {
    return CartService.getPacks({storeId, retailerSku}) > 0;
  }

  private getCurrentCartCluster({storeId}: GiftPlace): Cluster | undefined {
    const clusters = CartService.getExtendedCartLegacy()?.cart.clusters;
    return clusters?.find(({specification}) => specification.storeId === storeId);
  }

  makeScreenImageRendered({imageIndex}: {readonly imageIndex: number}): void {
    const {renderedImageIdxs, source} = this.screenAnalytics;
    if (renderedImageIdxs.includes(imageIndex)) return;
    this.screenAnalytics = {...this.screenAnalytics, renderedImageIdxs: [...renderedImageIdxs, imageIndex]};
    const {product} = untrack(this.screenState);
    if (product)
      this.processFx([giftAnalyticsEffects.makeProductImageRendered({imageIndex, product, source})]);
  }

  makeScreenProductViewed(): void {
    const {product} = untrack(this.screenState);
    const {source, position} = this.screenAnalytics;
    if (product)
      this.processFx([
        giftAnalyticsEffects.makeProductViewedPayload({product, source, position, ...this.getBadgeParams()}),
      ]);
  }

  private getBadgeParams() {
    const {badges, badgesStateType} = untrack(this.screenState);
    return {
      badges: getAnalyticBadges(badges),
      badgesStatus: getAnalyticBadgesStatus({type: badgesStateType}),
    };
  }

  // Adding the gift to the cart and removing it.

  addProductFromScreen({product}: {readonly product: Product}): void {
    const {source, position, sourceScreenName} = this.screenAnalytics;
    const sourceType = 'product_card';
    this.addProductToCart({
      product,
      analyticParams: {
        isFromMulticard: false,
        isMulticard: false,
        position,
        source,
        sourceScreenName,
        ...this.getBadgeParams(),
        sourceType,
      },
      analyticBeforeSendParams: {source, sourceType},
    });
  }

  addProductToCart({product, analyticParams, analyticBeforeSendParams}: GiftChange): void {
    // Each order can have one gift, so a second press does nothing.
    if (this.getCartItemState(product.id)?.additionStep === 'loading' || CartService.getPacks(product) > 0)
      return;
    this.setCartItemState(product.id, {
      additionStep: 'initial',
      analyticParams: {retailerId: toNotNanNumberOrZero(product.retailerId), productSku: product.sku},
    });
    const params = analyticSelectors.getAddOneAnalyticParams(
      product,
      analyticParams,
      analyticBeforeSendParams,
    );
    this.processFx([
      publicProductOperationApi.addOne(product, params.analyticParams, params.analyticBeforeSendParams),
    ]);
  }

  removeProductFromCart({product, analyticParams, analyticBeforeSendParams}: GiftChange): void {
    this.setCartItemState(product.id, {removalStep: 'removing'});
    const params = analyticSelectors.getRemoveAllAnalyticParams(analyticParams, analyticBeforeSendParams);
    this.processFx([
      publicProductOperationApi.removeAll(product, params.analyticParams, params.analyticBeforeSendParams),
    ]);
  }

  private getCartItemState(id: string): GiftCartItemState | undefined {
    return untrack(this.cartItemsStateMap).get(id);
  }

  private setCartItemState(id: string, data: Partial<GiftCartItemState>): void {
    this.cartItemsStateMap.update(states => withCartItemState(states, {id, data}));
  }

  /**
   * A question about the customer's age or the pickup may keep a gift out of the cart. It only counts as
   * loading once it is in the local cart.
   */
  private handleLocalChanges(changes: readonly ItemChange[]): void {
    for (const {offerId, storeId, retailerSku, prevPacks} of changes) {
      const id = String(offerId);
      const packs = CartService.getPacks({storeId, retailerSku});
      if (this.getCartItemState(id)) {
        if (packs > prevPacks) this.setCartItemState(id, {additionStep: 'loading'});
        else if (packs === 0) this.setCartItemState(id, {additionStep: 'initial'});
      }
      if (this.giftsInCart.get(storeId)?.offer.retailerSku === retailerSku) {
        if (packs === 0) this.giftsInCart.delete(storeId);
      } else if (packs < prevPacks) this.removeUnearnedGift(storeId);
    }
    this.updateIsGiftInCart();
  }

  private updateIsGiftInCart(): void {
    if (!this.openGift) return;
    const isGiftInCart = this.getIsGiftInCart(this.openGift);
    if (untrack(this.screenState).isGiftInCart !== isGiftInCart) this.updateScreen({isGiftInCart});
  }

  private handleAnswers(answers: readonly AnsweredChange[]): void {
    const states = untrack(this.cartItemsStateMap);
    for (const answer of answers) {
      const id = String(answer.offerId);
      const {additionStep, removalStep, analyticParams} = states.get(id) ?? {};
      const isAccepted = answer.type === 'success';
      if (removalStep === 'removing') {
        if (isAccepted) this.cartItemsStateMap.update(all => resetCartItemState(all, id));
        else this.setCartItemState(id, {removalStep: 'error'});
      }
      if (additionStep === 'loading' && analyticParams) {
        this.setCartItemState(id, {additionStep: isAccepted ? 'loaded' : 'error'});
        if (isAccepted) this.showSnackbar(t('addedToCart'), '');
        const {title} = (isAccepted ? {title: t('addedToCart')} : (answer.payload ?? {})) as {title?: string};
        this.processFx([
          giftAnalyticsEffects.makeCartProductAddedAlertShown({...analyticParams, textMessage: title}),
        ]);
      }
    }
    this.updateIsGiftInCart();
  }

  private handleNetworkError(): void {
    for (const [id, {additionStep, removalStep}] of untrack(this.cartItemsStateMap)) {
      if (additionStep === 'loading') this.setCartItemState(id, {additionStep: 'error'});
      if (removalStep === 'removing') this.setCartItemState(id, {removalStep: 'error'});
    }
  }

  /**
   * If the customer adds a gift and removes it at once, no request is sent, so there is no response to wait
   * for.
   */
  private resetUnansweredChanges(): void {
    for (const [id, {additionStep, removalStep}] of untrack(this.cartItemsStateMap))
      if (additionStep === 'loading' || removalStep === 'removing')
        this.cartItemsStateMap.update(all => resetCartItemState(all, id));
  }

  // A gift is removed together with the products that earned it.

  private removeUnearnedGift(storeId: string): void {
    const giftInCart = this.giftsInCart.get(storeId);
    if (!giftInCart) return;
    const {offer, place} = giftInCart;
    const productsTotal = (CartService.getTotalPriceByStoreId(storeId) ?? 0) - offer.product.price;
    if (productsTotal >= offer.minCartPrice) return;
    this.giftsInCart.delete(storeId);
    this.removeProductFromCart({
      product: toGiftProduct(offer, place),
      analyticParams: CART_SOURCE,
      analyticBeforeSendParams: CART_SOURCE,
    });
    // Customers who remove everything don't need an explanation.
    if (productsTotal > 0) this.showGiftRemoved(offer);
  }

  /**
   * The server also removes gifts: another phone may have changed the cart, or the prices may have changed.
   */
  private syncWithCart(): void {
    const cart = CartService.getExtendedCartLegacy()?.cart;
    // Gifts in another customer's cart are ignored.
    const before = new Map(cart?.uuid === this.cartUuid ? this.giftsInCart : []);
    this.cartUuid = cart?.uuid;
    this.giftsInCart.clear();
    for (const cluster of cart?.clusters ?? []) {
      const place = getPlace(cluster);
      const [offer] = cluster.gifts ?? [];
      if (!offer) continue;
      if (CartService.getPacks({...offer, storeId: place.storeId}) > 0)
        this.giftsInCart.set(place.storeId, {offer, place});
      else if (before.has(place.storeId) && cluster.aggregations.itemTotal > 0) this.showGiftRemoved(offer);
    }
  }

  private showGiftRemoved({minCartPrice}: GiftOffer): void {
    this.showSnackbar(t('goneFromCart'), t('goneFromCartReason', {price: formatPrice(minCartPrice)}));
  }

  /**
   * Says that the store's last gift is gone, and removes it from the cart, so that the message appears only
   * once.
   */
  makeShowGiftProductBecameInactiveToast(retailerId: string | number): void {
    const cart = CartService.getExtendedCartLegacy()?.cart;
    for (const cluster of cart?.clusters ?? []) {
      const place = getPlace(cluster);
      const item = cart?.items.find(isGiftOf(place.storeId));
      if (place.retailerId !== String(retailerId) || !item?.product || item.active) continue;
      const {offerId, retailerSku, product} = item;
      if (CartService.getPacks({storeId: place.storeId, retailerSku}) === 0) continue;
      this.showSnackbar(t('noMoreProduct'), t('unableToAddToCart'));
      this.removeProductFromCart({
        product: toGiftProduct({offerId, retailerSku, product, minCartPrice: 0}, place),
        analyticParams: CART_SOURCE,
        analyticBeforeSendParams: CART_SOURCE,
      });
    }
  }

  private showSnackbar(title: string, text: string): void {
    const image = {source: toastGift, backgroundColor: 'surfacePrimary', rounding: 8} as const;
    const notice = {title, text, leftView: {type: 'image', image}} as const;
    const previousSnackbar = this.lastSnackbar;
    this.lastSnackbar = notice;
    this.processFx([
      // "Added" and "removed" can't both be true, so the previous message is hidden.
      previousSnackbar && previousSnackbar.title !== title
        ? publicSnackbarApi.hideSnackbars([previousSnackbar])
        : none(),
      publicSnackbarApi.showSnackbar(notice),
    ]);
  }
}
