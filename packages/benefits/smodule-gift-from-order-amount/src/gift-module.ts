import type {AnsweredChange, GiftOffer, ItemChange, LegacyExtendedCart} from '@lmco/cart-service';
import {CartService} from '@lmco/cart-service';
import {BaseModule, makeDisposeEffect, none, sharedOf, untrack} from '@lmco/core-runtime';
import {toError, toNotNanNumberOrZero} from '@lmco/core-utils';
import type {BadgesNews} from '@lmco/smodule-badges';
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
import {CLOSED_SCREEN, formatRoubles, resetCartItemState, withCartItemState} from './state';
import {t} from './texts';

/** The gift whose page is open. */
type OpenGift = GiftPlace & {readonly offerId: string; readonly retailerSku: string};

export type GiftToOpen = OpenGift & {
  /** Roubles of other goods from which on it can be taken. */
  readonly minCartPrice: number;
  /** It can be taken there. */
  readonly hasControls: boolean;
  readonly analyticParams: ScreenSource;
};

export type GiftChange = {
  readonly product: Product;
  readonly analyticParams: Params;
  readonly analyticBeforeSendParams: Params;
};

/** A gift that lies in the cart. */
type Taken = {readonly offer: GiftOffer; readonly place: GiftPlace};

type Cluster = LegacyExtendedCart['cart']['clusters'][number];
type Item = LegacyExtendedCart['cart']['items'][number];

const NOWHERE: ScreenAnalytics = {source: '', position: 0, sourceScreenName: '', renderedImageIdxs: []};
const IN_CART = {source: 'cart'};

const getPlace = ({specification}: Cluster): GiftPlace => ({
  storeId: specification.storeId ?? '',
  retailerId: specification.retailerId,
});

const isGiftOf =
  (storeId: string) =>
  (item: Item): boolean =>
    item.storeId === storeId && item.product?.gift === true;

/**
 * What shops give for a rouble to whoever orders enough: its page, the way into the cart and out of it, and a word to the
 * customer when it has to go.
 */
export class GiftFromOrderAmountModule extends BaseModule {
  static override readonly moduleName = 'gift-from-order-amount';

  static get shared(): GiftFromOrderAmountModule {
    return sharedOf(GiftFromOrderAmountModule);
  }

  readonly screenState = this.createSignal(CLOSED_SCREEN);
  readonly cartItemsStateMap = this.createSignal<CartItemsStateMap>(new Map());

  private screenAnalytics = NOWHERE;
  private openGift: OpenGift | undefined;
  /** What the open page has begun. */
  private readonly endings = new Set<() => void>();
  /** Grows with each load of the page: an older one has nothing to say any more. */
  private loads = 0;
  /** By store; of the cart with this uuid. */
  private readonly taken = new Map<string, Taken>();
  private cartUuid: string | undefined;
  private notice: SnackbarRequest | undefined;

  constructor() {
    super();
    this.addInitSubscriptions();
  }

  private addInitSubscriptions(): void {
    const subscriptions = [
      CartService.createSubscriptionToLocalItemsChanges(changes => this.handleLocalChanges(changes)),
      CartService.createSubscriptionToItemsBatchResponse(answers => this.handleAnswers(answers)),
      CartService.createSubscriptionToBatchItemsWasCompletedWithNetworkError(() => this.handleNetworkError()),
      CartService.createSubscriptionToAllBatchesWereCompleted(() => this.forgetUnanswered()),
      CartService.createSubscriptionToExtendedCartWasUpdatedEvent(() => this.followCart()),
    ];
    for (const end of subscriptions) this.addOnDisposeCb(end);
    this.addOnDisposeCb(() => this.endScreen());
    this.followCart();
  }

  // Its page.

  async openGiftCard({minCartPrice, hasControls, analyticParams, ...gift}: GiftToOpen): Promise<void> {
    const productId = toNotNanNumberOrZero(gift.offerId);
    if (productId === 0) return;
    this.endScreen();
    this.openGift = gift;
    this.screenAnalytics = {...analyticParams, renderedImageIdxs: []};
    this.screenState.set({...CLOSED_SCREEN, isLoading: true, priceForGift: minCartPrice});
    this.processFx([makeNavigateEffect({name: GIFT_PRODUCT_SCREEN, params: {hasControls}})]);
    this.endings.add(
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

  /** Called when the page closes. */
  resetScreenState(): void {
    this.endScreen();
    this.openGift = undefined;
    this.screenAnalytics = NOWHERE;
    this.screenState.set(CLOSED_SCREEN);
  }

  private endScreen(): void {
    this.loads++;
    for (const end of this.endings) end();
    this.endings.clear();
  }

  private updateScreen(data: Partial<ScreenState>): void {
    this.screenState.update(state => ({...state, ...data}));
  }

  private async handleReceiveScreenData(gift: OpenGift): Promise<void> {
    const load = ++this.loads;
    this.updateScreen({isLoading: true, loadingError: undefined});
    try {
      const path = Paths.MultiProductById(gift.offerId);
      const answer = await requestBy(this, 'get', {path, schema: GiftHttpSchema});
      if (load !== this.loads) return;
      const product = convertMultiProductDTOToGiftProduct(answer);
      this.updateScreen({
        product,
        isLoading: false,
        currentCartPrice: CartService.getTotalPriceByStoreId(gift.storeId) ?? 0,
        isGiftInCart: this.getIsGiftInCart(gift),
        isOutOfStock: !product.active || !this.getCurrentCartCluster(gift)?.gifts?.length,
      });
      const badges = await this.fetchProductBadges(gift, product.sku);
      if (load === this.loads) this.updateScreen(badges);
    } catch (error) {
      if (load === this.loads) this.updateScreen({isLoading: false, loadingError: toError(error)});
    }
  }

  private async fetchProductBadges(
    {storeId, retailerId}: GiftPlace,
    sku: string,
  ): Promise<{readonly badges: ProductBadgeSet; readonly badgesStateType: EBadgesStateType}> {
    const {id} = await spawnBadgesStore({productSku: []});
    const end = () => this.processFx([makeDisposeEffect({instanceModuleId: id})]);
    this.endings.add(end);
    const resultMsg = this.getCb<BadgesNews>('badges');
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
        giftAnalyticsEffects.makeProductViewedPayload({product, source, position, ...this.describeBadges()}),
      ]);
  }

  private describeBadges() {
    const {badges, badgesStateType} = untrack(this.screenState);
    return {
      badges: getAnalyticBadges(badges),
      badgesStatus: getAnalyticBadgesStatus({type: badgesStateType}),
    };
  }

  // Into the cart and out of it.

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
        ...this.describeBadges(),
        sourceType,
      },
      analyticBeforeSendParams: {source, sourceType},
    });
  }

  addProductToCart({product, analyticParams, analyticBeforeSendParams}: GiftChange): void {
    // There is one for each order: a second press asks for nothing.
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

  /** A question for the age or about the pickup may keep a gift from the cart: only from here on is it on its way. */
  private handleLocalChanges(changes: readonly ItemChange[]): void {
    for (const {offerId, storeId, retailerSku, prevPacks} of changes) {
      const id = String(offerId);
      const packs = CartService.getPacks({storeId, retailerSku});
      if (this.getCartItemState(id)) {
        if (packs > prevPacks) this.setCartItemState(id, {additionStep: 'loading'});
        else if (packs === 0) this.setCartItemState(id, {additionStep: 'initial'});
      }
      if (this.taken.get(storeId)?.offer.retailerSku === retailerSku) {
        if (packs === 0) this.taken.delete(storeId);
      } else if (packs < prevPacks) this.takeBackUnearned(storeId);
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
        if (isAccepted) this.tell(t('addedToCart'), '');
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

  /** Whoever took it and put it back at once has asked the service for nothing. */
  private forgetUnanswered(): void {
    for (const [id, {additionStep, removalStep}] of untrack(this.cartItemsStateMap))
      if (additionStep === 'loading' || removalStep === 'removing')
        this.cartItemsStateMap.update(all => resetCartItemState(all, id));
  }

  // A gift goes with the goods that have earned it.

  private takeBackUnearned(storeId: string): void {
    const taken = this.taken.get(storeId);
    if (!taken) return;
    const {offer, place} = taken;
    const goods = (CartService.getTotalPriceByStoreId(storeId) ?? 0) - offer.product.price;
    if (goods >= offer.minCartPrice) return;
    this.taken.delete(storeId);
    this.removeProductFromCart({
      product: toGiftProduct(offer, place),
      analyticParams: IN_CART,
      analyticBeforeSendParams: IN_CART,
    });
    // Who takes out everything isn't surprised.
    if (goods > 0) this.tellGone(offer);
  }

  /** The service takes gifts back too: another phone may have changed the cart, or prices have. */
  private followCart(): void {
    const cart = CartService.getExtendedCartLegacy()?.cart;
    // What somebody else had taken is nobody's business.
    const before = new Map(cart?.uuid === this.cartUuid ? this.taken : []);
    this.cartUuid = cart?.uuid;
    this.taken.clear();
    for (const cluster of cart?.clusters ?? []) {
      const place = getPlace(cluster);
      const [offer] = cluster.gifts ?? [];
      if (!offer) continue;
      if (CartService.getPacks({...offer, storeId: place.storeId}) > 0)
        this.taken.set(place.storeId, {offer, place});
      else if (before.has(place.storeId) && cluster.aggregations.itemTotal > 0) this.tellGone(offer);
    }
  }

  private tellGone({minCartPrice}: GiftOffer): void {
    this.tell(t('goneFromCart'), t('goneFromCartReason', {price: formatRoubles(minCartPrice)}));
  }

  /** Says that the shop has given its last one to somebody else, and takes it out: so it is said once. */
  makeShowGiftProductBecameInactiveToast(retailerId: string | number): void {
    const cart = CartService.getExtendedCartLegacy()?.cart;
    for (const cluster of cart?.clusters ?? []) {
      const place = getPlace(cluster);
      const item = cart?.items.find(isGiftOf(place.storeId));
      if (place.retailerId !== String(retailerId) || !item?.product || item.active) continue;
      const {offerId, retailerSku, product} = item;
      if (CartService.getPacks({storeId: place.storeId, retailerSku}) === 0) continue;
      this.tell(t('noMoreProduct'), t('unableToAddToCart'));
      this.removeProductFromCart({
        product: toGiftProduct({offerId, retailerSku, product, minCartPrice: 0}, place),
        analyticParams: IN_CART,
        analyticBeforeSendParams: IN_CART,
      });
    }
  }

  private tell(title: string, text: string): void {
    const image = {source: toastGift, backgroundColor: 'surfacePrimary', rounding: 8} as const;
    const notice = {title, text, leftView: {type: 'image', image}} as const;
    const former = this.notice;
    this.notice = notice;
    this.processFx([
      // "Added" and "taken back" can't both be so.
      former && former.title !== title ? publicSnackbarApi.hideSnackbars([former]) : none(),
      publicSnackbarApi.showSnackbar(notice),
    ]);
  }
}
