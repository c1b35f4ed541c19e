import {EShippingMethodKind, noop, uniq} from '@lmco/core-utils';
import {isLossesCheckOff} from './engine';
import {MoveDeclinedError} from './errors';
import type {StoreId} from './facade-items';
import type {Wish} from './facade-moves';
import {CartMoves} from './facade-moves';
import {isNothingLeft} from './gate';

const COURIER = 'BY_COURIER';
const PICKUP = 'PICKUP';

/** A press on the switch of a shop's goods. */
export type WayPress = {
  readonly retailerId: string;
  /** The store that the switch stands for. The goods may have left it by now. */
  readonly storeId: string;
  readonly shippingMethodKind: string;
  /** Where the shop's orders wait beside its own stores, the nearest first. */
  readonly pickupPoints: readonly string[];
};

/** The store that has the goods now, or why they have stayed; neither where the customer has thought better of it. */
export type WayChange = {
  readonly storeId?: string | undefined;
  readonly reason?: 'methodNotChanged' | 'nothingAtPoint';
};

type WayWish = Wish & WayPress;
type Settled = {readonly wish: WayWish; readonly change: WayChange};
/** What was pressed last, and what comes of it in the end. */
export type Turn = {readonly wish: WayWish; readonly settled: Promise<Settled>};

/**
 * How the goods of each shop reach the customer, and where they come for them. It is kept as packs are: what is wanted is sent
 * until it is so. Who presses again before the answer can't name a store that the goods have left.
 */
export class CartWays extends CartMoves {
  /** The last press counts, and it alone hears what has come of it. */
  async changeWay(press: WayPress): Promise<WayChange | undefined> {
    const {retailerId: shopId} = press;
    const own = this.want({...press, shopId});
    const settled = this.turns.get(shopId)?.settled ?? this.settle(own);
    this.cartService.turns.update(turns => new Map(turns).set(shopId, {wish: own, settled}));
    const {wish, change} = await settled;
    return wish === own ? change : undefined;
  }

  /** The goods of some shop are about to go another way. */
  isWayChanging(): boolean {
    return this.turns.size > 0;
  }

  /** How the store's goods are to reach the customer, also before they go that way. */
  getWantedWay(retailerId: StoreId, storeId: StoreId): string | undefined {
    const turn = this.turns.get(String(retailerId));
    return turn?.wish.shippingMethodKind ?? this.getShippingMethodKindOf(storeId);
  }

  /** Where the customer last came for the shop's goods. */
  findPickupPlace(retailerId: StoreId): string | undefined {
    return this.cartService.places.find(String(retailerId));
  }

  /** It has nothing of what the customer would come for now. */
  forgetPickupPlace(retailerId: StoreId): void {
    this.cartService.places.forget(String(retailerId));
  }

  private get turns(): ReadonlyMap<string, Turn> {
    return this.cartService.turns.get();
  }

  private async settle(first: WayWish): Promise<Settled> {
    const {retailerId: shopId} = first;
    let wish = first;
    let at: string | undefined;
    const getLast = () => this.turns.get(shopId)?.wish ?? wish;
    for (;;) {
      const change = await this.follow(wish, at ?? wish.storeId);
      at = change.storeId ?? at;
      // Whoever goes on from here needs the page of the store that has the goods now.
      if (getLast() === wish && this.isPageBehind()) await this.fetchCart({isShared: true}).catch(noop);
      if (getLast() === wish) {
        this.cartService.turns.update(turns => new Map([...turns].filter(([id]) => id !== shopId)));
        return {wish, change};
      }
      wish = getLast();
    }
  }

  private async follow(wish: WayWish, at: string): Promise<WayChange> {
    const parts = this.listParts(wish.shopId);
    const {storeId} = parts.find(part => part.storeId === at) ?? parts[0] ?? {storeId: at};
    if ((this.getShippingMethodKindOf(storeId) ?? COURIER) === wish.shippingMethodKind) return {storeId};
    try {
      return wish.shippingMethodKind === PICKUP
        ? await this.collect(wish, storeId)
        : await this.bring(wish, storeId);
    } catch (error) {
      return error instanceof MoveDeclinedError ? {} : {reason: 'methodNotChanged'};
    }
  }

  private async bring(wish: WayWish, from: string): Promise<WayChange> {
    await this.send(wish, from, COURIER);
    // Another store may bring what was to be collected.
    const brought = this.listParts(wish.shopId).find(({shippingMethodKind}) => shippingMethodKind !== PICKUP);
    return {storeId: brought?.storeId ?? from};
  }

  private async collect(wish: WayWish, from: string): Promise<WayChange> {
    const place = await this.choosePlace(wish, from);
    if (!place) return {reason: 'nothingAtPoint'};
    // What is to be brought comes along to a pickup point, but to a store of the shop only what is collected already.
    const isOnTheWay =
      place !== from && !wish.pickupPoints.includes(place) && this.getItemsCountByStoreId(from) > 0;
    if (isOnTheWay) await this.send(wish, from, PICKUP);
    try {
      await this.send(wish, place, PICKUP);
    } catch (error) {
      if (isOnTheWay && this.isWanted(wish))
        await this.putStore({storeId: from, shippingMethodKind: COURIER});
      throw error;
    }
    return {storeId: place};
  }

  /** There where they came before, as long as it has any of the goods; else to the nearest point, or to the store itself. */
  private async choosePlace({shopId, pickupPoints}: WayWish, from: string): Promise<string | undefined> {
    const [nearest = from] = pickupPoints;
    for (const place of uniq([this.findPickupPlace(shopId) ?? nearest, nearest]))
      if (!(pickupPoints.includes(place) && (await this.isNothingAt(place, from)))) return place;
    return undefined;
  }

  private async isNothingAt(place: string, from: string): Promise<boolean> {
    const address = this.getCurrentAddress();
    if (!address || isLossesCheckOff()) return false;
    const losses = await this.getLosses(address, EShippingMethodKind.PICKUP, place);
    const goods = this.getCartLines().filter(({storeId}) => storeId === from);
    return (
      goods.length > 0 &&
      isNothingLeft(
        losses,
        goods.map(({offerId}) => offerId),
      )
    );
  }

  private async send(wish: WayWish, storeId: string, shippingMethodKind: string): Promise<void> {
    try {
      await this.changeStore({storeId, shippingMethodKind}, false, wish);
    } catch (error) {
      if (error instanceof MoveDeclinedError) throw error;
      // Perhaps only the answer was lost.
      await this.fetchCart().catch(noop);
      const isCollected = this.listParts(wish.shopId).some(
        part => part.storeId === storeId && part.shippingMethodKind === PICKUP,
      );
      if (isCollected !== (shippingMethodKind === PICKUP)) throw error;
    }
  }
}
