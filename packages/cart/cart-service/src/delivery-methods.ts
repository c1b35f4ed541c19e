import {EShippingMethodKind, noop, uniq} from '@lmco/core-utils';
import {isLossesCheckOff} from './engine';
import {MoveDeclinedError} from './errors';
import type {StoreId} from './facade-items';
import type {WantedMove} from './facade-moves';
import {CartMoves} from './facade-moves';
import {areAllOffersLost} from './move-question';

const COURIER = 'BY_COURIER';
const PICKUP = 'PICKUP';

/** A press on the switch between delivery and pickup of a retailer's products. */
export type DeliveryMethodPress = {
  readonly retailerId: string;
  /** The store that the switch belongs to. The products may have left it by now. */
  readonly storeId: string;
  readonly shippingMethodKind: string;
  /** The pickup points for the retailer's orders besides its own stores, nearest first. */
  readonly pickupPoints: readonly string[];
};

/**
 * The store that has the products now, or the reason why they haven't moved. Neither is set if the customer
 * has changed their mind.
 */
export type DeliveryMethodOutcome = {
  readonly storeId?: string | undefined;
  readonly reason?: 'methodNotChanged' | 'nothingAtPoint';
};

type WantedDeliveryMethod = WantedMove & DeliveryMethodPress;
type FinalOutcome = {readonly wish: WantedDeliveryMethod; readonly change: DeliveryMethodOutcome};
/** The latest press, and its final outcome. */
export type RunningMethodChange = {
  readonly wish: WantedDeliveryMethod;
  readonly settled: Promise<FinalOutcome>;
};

/**
 * The delivery method and pickup place of each retailer's products. As with packs, the customer's choice is
 * sent until the server has it. If the customer presses again before the response, the current store of the
 * products is used, not the one on the screen.
 */
export class CartDeliveryMethods extends CartMoves {
  /** Changes the delivery method. The last press wins, and only its caller gets the outcome. */
  async changeDeliveryMethod(press: DeliveryMethodPress): Promise<DeliveryMethodOutcome | undefined> {
    const {retailerId: shopId} = press;
    const own = this.rememberWantedMove({...press, shopId});
    const settled = this.runningMethodChanges.get(shopId)?.settled ?? this.applyLatestWish(own);
    this.cartService.runningMethodChanges.update(turns => new Map(turns).set(shopId, {wish: own, settled}));
    const {wish, change} = await settled;
    return wish === own ? change : undefined;
  }

  /** Whether the delivery method of some products is being changed. */
  isDeliveryMethodChanging(): boolean {
    return this.runningMethodChanges.size > 0;
  }

  /** Returns the delivery method that the customer wants, even if it hasn't changed yet. */
  getWantedDeliveryMethod(retailerId: StoreId, storeId: StoreId): string | undefined {
    const runningChange = this.runningMethodChanges.get(String(retailerId));
    return runningChange?.wish.shippingMethodKind ?? this.getShippingMethodKindOf(storeId);
  }

  /** Returns where the customer last collected the retailer's products. */
  findPickupPlace(retailerId: StoreId): string | undefined {
    return this.cartService.places.findPlace(String(retailerId));
  }

  /** Forgets the last pickup place, because it has none of the products that the customer wants now. */
  forgetPickupPlace(retailerId: StoreId): void {
    this.cartService.places.forgetPlaces(String(retailerId));
  }

  private get runningMethodChanges(): ReadonlyMap<string, RunningMethodChange> {
    return this.cartService.runningMethodChanges.get();
  }

  private async applyLatestWish(first: WantedDeliveryMethod): Promise<FinalOutcome> {
    const {retailerId: shopId} = first;
    let wish = first;
    let currentStoreId: string | undefined;
    const getLatestWish = () => this.runningMethodChanges.get(shopId)?.wish ?? wish;
    for (;;) {
      const change = await this.applyWish(wish, currentStoreId ?? wish.storeId);
      currentStoreId = change.storeId ?? currentStoreId;
      // The customer continues with the store that has the products now, so its details must be loaded.
      if (getLatestWish() === wish && this.areScreenDetailsOutdated())
        await this.fetchCart({isShared: true}).catch(noop);
      if (getLatestWish() === wish) {
        this.cartService.runningMethodChanges.update(
          turns => new Map([...turns].filter(([id]) => id !== shopId)),
        );
        return {wish, change};
      }
      wish = getLatestWish();
    }
  }

  private async applyWish(
    wish: WantedDeliveryMethod,
    currentStoreId: string,
  ): Promise<DeliveryMethodOutcome> {
    const parts = this.listStoresOfRetailer(wish.shopId);
    const {storeId} = parts.find(part => part.storeId === currentStoreId) ??
      parts[0] ?? {storeId: currentStoreId};
    if ((this.getShippingMethodKindOf(storeId) ?? COURIER) === wish.shippingMethodKind) return {storeId};
    try {
      return wish.shippingMethodKind === PICKUP
        ? await this.switchToPickup(wish, storeId)
        : await this.switchToCourier(wish, storeId);
    } catch (error) {
      return error instanceof MoveDeclinedError ? {} : {reason: 'methodNotChanged'};
    }
  }

  private async switchToCourier(wish: WantedDeliveryMethod, from: string): Promise<DeliveryMethodOutcome> {
    await this.send(wish, from, COURIER);
    // The store that delivers may be another one than the pickup store.
    const deliveryStore = this.listStoresOfRetailer(wish.shopId).find(
      ({shippingMethodKind}) => shippingMethodKind !== PICKUP,
    );
    return {storeId: deliveryStore?.storeId ?? from};
  }

  private async switchToPickup(wish: WantedDeliveryMethod, from: string): Promise<DeliveryMethodOutcome> {
    const place = await this.choosePickupPlace(wish, from);
    if (!place) return {reason: 'nothingAtPoint'};
    // Products for delivery can move directly to a pickup point. Another store of the retailer takes only
    // products that are already for pickup, so they switch to pickup first.
    const needsPickupFirst =
      place !== from && !wish.pickupPoints.includes(place) && this.getItemsCountByStoreId(from) > 0;
    if (needsPickupFirst) await this.send(wish, from, PICKUP);
    try {
      await this.send(wish, place, PICKUP);
    } catch (error) {
      if (needsPickupFirst && this.isStillWanted(wish))
        await this.requestStoreChange({storeId: from, shippingMethodKind: COURIER});
      throw error;
    }
    return {storeId: place};
  }

  /**
   * Returns the last pickup place if it has any of the products, otherwise the nearest pickup point, or the
   * store itself.
   */
  private async choosePickupPlace(
    {shopId, pickupPoints}: WantedDeliveryMethod,
    from: string,
  ): Promise<string | undefined> {
    const [nearest = from] = pickupPoints;
    for (const place of uniq([this.findPickupPlace(shopId) ?? nearest, nearest]))
      if (!(pickupPoints.includes(place) && (await this.lacksAllProducts(place, from)))) return place;
    return undefined;
  }

  private async lacksAllProducts(place: string, from: string): Promise<boolean> {
    const address = this.getCurrentAddress();
    if (!address || isLossesCheckOff()) return false;
    const losses = await this.getLosses(address, EShippingMethodKind.PICKUP, place);
    const goods = this.getCartLines().filter(({storeId}) => storeId === from);
    return (
      goods.length > 0 &&
      areAllOffersLost(
        losses,
        goods.map(({offerId}) => offerId),
      )
    );
  }

  private async send(wish: WantedDeliveryMethod, storeId: string, shippingMethodKind: string): Promise<void> {
    try {
      await this.changeStore({storeId, shippingMethodKind}, false, wish);
    } catch (error) {
      if (error instanceof MoveDeclinedError) throw error;
      // Perhaps only the response was lost.
      await this.fetchCart().catch(noop);
      const isCollected = this.listStoresOfRetailer(wish.shopId).some(
        part => part.storeId === storeId && part.shippingMethodKind === PICKUP,
      );
      if (isCollected !== (shippingMethodKind === PICKUP)) throw error;
    }
  }
}
