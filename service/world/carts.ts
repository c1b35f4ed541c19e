import {randomInt, randomUUID} from 'node:crypto';
import type {ServiceContext} from '../context';
import {uuidOf} from '../ids';
import {type Offer, storeIdOf} from './assortment';
import {type ChosenOption, lineSum, mostPacks, refusalOf} from './cart-lines';
import {allCustomers, type Home} from './customers';
import {createShelves} from './shelves';
import type {Store} from './shop-model';
import {findStore, storesFor} from './stores';
import {houseAt, type Point, town} from './town';

export interface CartAddress extends Point {
  city: string;
  cityId: string;
  street: string;
  building: string;
  entrance?: string | null;
  floor?: string | null;
  apartment?: string | null;
  comments?: string | null;
  doorPhone?: string | null;
  deliveryToDoor: boolean;
}

export type ShippingKind = 'BY_COURIER' | 'PICKUP';

/** Goods in a cart; other options of the same dish make another line. */
export interface CartLine {
  uuid: string;
  offerId: number;
  packs: number;
  options: ChosenOption[];
}

/** What a customer wants of a thing: as many packs as they say, whatever there was before. */
export interface Wish {
  storeId: number;
  retailerSku: string;
  packs: number;
  options: ChosenOption[];
}

export interface Cart {
  uuid: string;
  number: string;
  /** Whose it is; a guest's belongs to whoever knows its uuid. */
  accountId?: string;
  /** Null until an order that has just been begun is told where to go. */
  address: CartAddress | null;
  modifiedAt: number;
  /** How the goods of a store reach the customer, for every store that they have chosen or taken something of. */
  stores: Map<number, ShippingKind>;
  lines: CartLine[];
  /** Sets of cutlery by restaurant. */
  cutlery: Map<number, number>;
}

/** What a cart loses by a move. */
export interface Loss {
  retailerId: number;
  offerId: number;
}

const addressOfHome = ({address, ...door}: Home): CartAddress => {
  const {city, street, number, point} = houseAt(address);
  return {
    ...point,
    city,
    cityId: String(town.cityId),
    street,
    building: number,
    entrance: door.entrance,
    floor: door.floor,
    apartment: door.apartment,
    deliveryToDoor: true,
  };
};

const makeNumber = () => `C${randomInt(10 ** 11, 10 ** 12)}`;

/** Carts of guests and of customers: an account has one, which follows it to every phone. */
export const createCarts = (context: ServiceContext) => {
  const shelves = context.store(createShelves);
  const carts = new Map<string, Cart>();

  /** Kopecks for what lies in the cart of a store, without its gift. */
  const earningsAt = (cart: Cart, storeId: number) =>
    cart.lines.reduce((sum, line) => {
      const offer = storeIdOf(line.offerId) === storeId ? shelves.current.find(line.offerId) : undefined;
      const counts = offer && offer.left > 0 && offer.giftFrom === undefined;
      return counts ? sum + lineSum(offer, line) : sum;
    }, 0);

  const isEarned = (cart: Cart, {giftFrom = 0, storeId}: Offer) =>
    giftFrom === 0 || earningsAt(cart, storeId) >= giftFrom;

  /** A gift goes with the goods that have earned it. */
  const takeBackGifts = (cart: Cart) => {
    cart.lines = cart.lines.filter(({offerId}) => {
      const offer = shelves.current.find(offerId);
      return !offer || isEarned(cart, offer);
    });
  };

  /** A cart that changes twice in a moment, or while the clock is set back, still tells which change was the later one. */
  const touch = (cart: Cart, now: number) => {
    takeBackGifts(cart);
    cart.modifiedAt = Math.max(now, cart.modifiedAt + 1);
  };

  const open = (address: CartAddress | null, accountId?: string, uuid = randomUUID() as string): Cart => {
    const cart: Cart = {
      uuid,
      number: makeNumber(),
      accountId,
      address,
      modifiedAt: context.now(),
      stores: new Map(),
      lines: [],
      cutlery: new Map(),
    };
    carts.set(uuid, cart);
    return cart;
  };

  // Whoever has ordered before has a cart that goes where the last order went.
  for (const {phone, homes, deliveredOrders} of allCustomers) {
    const account = context.accounts.byPhone(phone);
    if (account && homes[0] && deliveredOrders > 0)
      open(addressOfHome(homes[0]), account.id, uuidOf(`cart ${phone}`));
  }

  /** The same thing in another store of the retailer. */
  const sameAt = (storeId: number, {offerId}: CartLine) => {
    const offer = shelves.current.find(offerId);
    if (!offer) return undefined;
    return offer.giftFrom === undefined
      ? shelves.current.findSku(storeId, offer.goods.sku)
      : shelves.current.giftOf(storeId);
  };

  /** The same in the store that brings it to the new place, as long as it has any. */
  const findAt = (line: CartLine, near: readonly Store[]) => {
    const from = findStore(storeIdOf(line.offerId));
    const store = near.find(({retailerId}) => retailerId === from?.retailerId);
    const there = store && sameAt(store.id, line);
    return there && there.left > 0 ? there : undefined;
  };

  const isCollected = (cart: Cart, line: CartLine) => cart.stores.get(storeIdOf(line.offerId)) === 'PICKUP';

  const ofAccount = (accountId: string) => [...carts.values()].find(cart => cart.accountId === accountId);

  const findLine = (cart: Cart, {offerId, options}: Pick<CartLine, 'offerId' | 'options'>) =>
    cart.lines.find(
      line => line.offerId === offerId && JSON.stringify(line.options) === JSON.stringify(options),
    );

  const add = (cart: Cart, line: Omit<CartLine, 'uuid'> & {uuid?: string}) => {
    const {offerId, packs, options, uuid = randomUUID()} = line;
    const same = findLine(cart, line);
    if (same) same.packs += packs;
    else cart.lines.push({uuid, offerId, packs, options});
    const storeId = storeIdOf(offerId);
    if (!cart.stores.has(storeId)) cart.stores.set(storeId, 'BY_COURIER');
  };

  /** From whatever store the goods come next, shops keep their places: the customer knows them by these. */
  const notePlaces = (cart: Cart) => {
    const retailerOf = (storeId: number) => findStore(storeId)?.retailerId;
    const before = new Set([...cart.stores.keys()].map(retailerOf));
    return () => {
      const places = [...new Set([...before, ...[...cart.stores.keys()].map(retailerOf)])];
      const placeOf = ([storeId]: readonly [number, ShippingKind]) => places.indexOf(retailerOf(storeId));
      cart.stores = new Map([...cart.stores].sort((a, b) => placeOf(a) - placeOf(b)));
    };
  };

  const move = (cart: Cart, address: CartAddress) => {
    const near = storesFor(address);
    const lines = cart.lines;
    const keepPlaces = notePlaces(cart);
    cart.address = address;
    cart.lines = lines.filter(line => isCollected(cart, line));
    cart.stores = new Map([...cart.stores].filter(([, kind]) => kind === 'PICKUP'));
    for (const line of lines) {
      const there = cart.lines.includes(line) ? undefined : findAt(line, near);
      if (there) add(cart, {...line, offerId: there.id, packs: Math.min(line.packs, there.left)});
    }
    keepPlaces();
    touch(cart, context.now());
  };

  /** How many packs more the cart may take of a thing. */
  const roomFor = (cart: Cart, offerId: number) => {
    const offer = shelves.current.find(offerId);
    const lines = cart.lines.filter(line => line.offerId === offerId);
    return offer ? mostPacks(offer, lines) : 0;
  };

  return {
    ofAccount,
    /** What lies in a cart of one store and can be bought: kopecks and grams. */
    goodsOf: (cart: Cart, storeId: number) =>
      cart.lines
        .filter(
          ({offerId}) => storeIdOf(offerId) === storeId && (shelves.current.find(offerId)?.left ?? 0) > 0,
        )
        .reduce(
          ({sum, weight}, {offerId, packs, options}) => {
            const offer = shelves.current.find(offerId);
            return {
              sum: sum + (offer ? lineSum(offer, {packs, options}) : 0),
              weight: weight + (offer?.goods.grams ?? 0) * packs,
            };
          },
          {sum: 0, weight: 0},
        ),
    /** A customer's cart is there for that customer alone. */
    find: (name: {uuid: string} | {number: string}, accountId?: string) => {
      const cart =
        'uuid' in name
          ? carts.get(name.uuid)
          : [...carts.values()].find(({number}) => number === name.number);
      if (!cart || (cart.accountId && cart.accountId !== accountId)) return undefined;
      // Something may have been sold out, or have another price, since it was touched.
      takeBackGifts(cart);
      return cart;
    },
    /** Whose line it is, among the carts that the asking customer may see. */
    findByLine: (isWanted: (line: CartLine) => boolean, accountId?: string) => {
      const cart = [...carts.values()].find(({lines}) => lines.some(isWanted));
      return cart && (!cart.accountId || cart.accountId === accountId) ? cart : undefined;
    },
    /** A customer who has a cart gets that one, wherever it goes. */
    create: (address: CartAddress | null, accountId?: string): Cart =>
      (accountId === undefined ? undefined : ofAccount(accountId)) ?? open(address, accountId),
    add(cart: Cart, line: Omit<CartLine, 'uuid'>) {
      add(cart, line);
      touch(cart, context.now());
    },
    /**
     * Gives the line as it stands now, without packs when it is gone, or the reason why nothing has changed. Who wants
     * more than there is gets what there is.
     */
    set(cart: Cart, {storeId, retailerSku, packs, options}: Wish): CartLine | string {
      const offer = shelves.current.findArticle(storeId, retailerSku);
      if (!offer) return 'Этого товара больше нет в магазине';
      const line = findLine(cart, {offerId: offer.id, options});
      const before = line?.packs ?? 0;
      const refusal =
        packs > before &&
        refusalOf(offer, options, {
          isDelivered: cart.address !== null && storesFor(cart.address).some(({id}) => id === storeId),
          isCollected: cart.stores.get(storeId) === 'PICKUP',
        });
      if (refusal) return refusal;
      if (packs > before && !isEarned(cart, offer)) {
        const sum = ((offer.giftFrom ?? 0) / 100).toLocaleString('ru');
        return `Подарок можно забрать с\u00a0заказом от\u00a0${sum}\u00a0₽`;
      }
      const given = Math.min(packs, before + roomFor(cart, offer.id));
      const changed = {uuid: line?.uuid ?? randomUUID(), offerId: offer.id, packs: given, options};
      if (given === before) return changed;
      cart.lines = cart.lines.filter(other => other !== line || given > 0);
      if (line) line.packs = given;
      else add(cart, changed);
      touch(cart, context.now());
      return changed;
    },
    /** What nobody would bring to that place any more. What is collected stays where it is. */
    lossesAt: (cart: Cart, to: Point): readonly Loss[] => {
      const near = storesFor(to);
      return cart.lines
        .filter(line => !isCollected(cart, line) && !findAt(line, near))
        .map(({offerId}) => ({offerId, retailerId: findStore(storeIdOf(offerId))?.retailerId ?? 0}));
    },
    move,
    /**
     * An order goes one way as a whole: to the customer, or, where a store is given, the customer comes for it. What a
     * checkout is for goes without the rest of the cart.
     */
    transfer(cart: Cart, address: CartAddress, pickupStoreId?: number, checkedOut: readonly number[] = []) {
      const keepPlaces = notePlaces(cart);
      const kind = pickupStoreId === undefined ? 'BY_COURIER' : 'PICKUP';
      const waiting = pickupStoreId === undefined ? undefined : findStore(pickupStoreId);
      const ordered = checkedOut.length > 0 ? checkedOut : [...cart.stores.keys()];
      for (const id of ordered) cart.stores.set(id, kind);
      if (waiting) {
        for (const line of cart.lines.filter(({offerId}) => ordered.includes(storeIdOf(offerId)))) {
          const there = findAt(line, [waiting]);
          if (!there || there.id === line.offerId) continue;
          cart.stores.delete(storeIdOf(line.offerId));
          Object.assign(line, {offerId: there.id, packs: Math.min(line.packs, there.left)});
        }
        cart.stores.set(waiting.id, kind);
      }
      keepPlaces();
      move(cart, address);
    },
    /**
     * What would have been collected at another store of the retailer comes along, as far as this one has it. A pickup point
     * gets everything that was on its way to the customer's door, and where a store doesn't deliver, the one that does takes
     * over what is to be brought from it.
     */
    chooseStore(cart: Cart, storeId: number, kind: ShippingKind) {
      const keepPlaces = notePlaces(cart);
      const asked = findStore(storeId)!;
      const near = kind === 'BY_COURIER' && cart.address ? storesFor(cart.address) : [];
      const store = near.find(({retailerId}) => retailerId === asked.retailerId) ?? asked;
      const isTakenOver = (line: CartLine) =>
        kind === 'PICKUP'
          ? asked.isPickupPoint && !isCollected(cart, line)
          : storeIdOf(line.offerId) === storeId;
      const coming = cart.lines.flatMap(line => {
        const from = findStore(storeIdOf(line.offerId));
        if (from?.retailerId !== store.retailerId || from.id === store.id) return [];
        const there = sameAt(store.id, line);
        if (!there) return [];
        // An order that changes its way stays whole: what is sold out there shows as such.
        const isComing =
          isTakenOver(line) || (kind === 'PICKUP' && isCollected(cart, line) && there.left >= line.packs);
        return isComing ? {line, to: there, packs: Math.min(line.packs, there.left || line.packs)} : [];
      });
      if (store !== asked) cart.stores.delete(asked.id);
      cart.stores.set(store.id, kind);
      for (const {line, to, packs} of coming) {
        const from = storeIdOf(line.offerId);
        cart.lines = cart.lines.filter(other => other !== line);
        add(cart, {...line, offerId: to.id, packs});
        if (!cart.lines.some(({offerId}) => storeIdOf(offerId) === from)) cart.stores.delete(from);
      }
      keepPlaces();
      touch(cart, context.now());
    },
    deleteStore(cart: Cart, storeId: number) {
      cart.stores.delete(storeId);
      cart.lines = cart.lines.filter(({offerId}) => storeIdOf(offerId) !== storeId);
      touch(cart, context.now());
    },
    /** These lines are ordered: the order keeps the number, and the cart goes on under another one. */
    order(cart: Cart, ordered: readonly CartLine[]) {
      cart.lines = cart.lines.filter(({uuid}) => !ordered.some(line => line.uuid === uuid));
      const left = new Set(cart.lines.map(({offerId}) => storeIdOf(offerId)));
      for (const storeId of ordered.map(({offerId}) => storeIdOf(offerId)))
        if (!left.has(storeId)) cart.stores.delete(storeId);
      cart.number = makeNumber();
      touch(cart, context.now());
    },
    setCutlery(cart: Cart, retailerId: number, count: number) {
      cart.cutlery.set(retailerId, count);
      touch(cart, context.now());
    },
    /** Joins a guest's cart into the account's, which keeps its address; an account without one takes the guest's. */
    merge(guests: Cart, accountId: string): Cart {
      if (guests.accountId === accountId) return guests;
      const own = ofAccount(accountId);
      if (own) {
        for (const line of guests.lines) {
          const packs = Math.min(line.packs, roomFor(own, line.offerId));
          if (packs > 0) add(own, {...line, packs});
        }
        for (const [storeId, kind] of guests.stores) own.stores.set(storeId, kind);
        // Whoever asks again, after a lost answer or in another tab, finds the cart that it went into.
        carts.set(guests.uuid, own);
      } else guests.accountId = accountId;
      const merged = own ?? guests;
      touch(merged, context.now());
      return merged;
    },
  };
};
