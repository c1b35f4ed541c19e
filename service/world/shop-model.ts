import type {DepartmentKey} from './goods';
import type {MenuKey} from './goods/menus';
import type {Hours} from './hours';
import type {House} from './town';

/** As the app knows them; a drinks shop is a grocery to it. */
export type Vertical = 'grocery' | 'pharm' | 'zoo' | 'restaurant';

/** Kopecks: an order from this sum on is delivered for this price. */
export interface DeliveryTier {
  from: number;
  price: number;
}

/** Kopecks: the price falls by `less` with every `each` that the cart holds beyond `from`, down to nothing. */
export interface EvenFall {
  price: number;
  from: number;
  less: number;
  each: number;
}

export interface Delivery {
  /** From the order to the door. */
  minutes: readonly [from: number, to: number];
  tiers: readonly DeliveryTier[];
  /** Of which the tiers are made, where they are many. */
  fall?: EvenFall;
  minOrder: number;
  /** Metres around a store. */
  radius: number;
  /** Grams that one courier carries. */
  maxWeight: number;
  /** Ready at once, without slots to choose from. */
  express: boolean;
  /** It is new in town: so many kopecks less than it will cost later. */
  newcomerDiscount?: number;
}

export interface Pickup {
  minOrder: number;
  /** Until the order is ready; points get theirs the next day. */
  minutes: number;
}

export interface Company {
  name: string;
  inn: string;
  ogrn: string;
  address: string;
  /** What the shop may sell only with it. */
  licence: string | null;
}

export interface Retailer {
  id: number;
  uuid: string;
  slug: string;
  name: string;
  vertical: Vertical;
  /** Codes of `storeLabels`, or a restaurant's kitchens. */
  labels: readonly string[];
  /** What the customer reads under the name. */
  about: string;
  emblem: string;
  /** Two things for the cover: the large one and the small one. */
  cover: string;
  backgroundColor: string;
  /** Text on the background is dark. */
  blackTheme: boolean;
  rating: number;
  ratingsCount: number;
  hours: Hours;
  delivery: Delivery | null;
  pickup: Pickup | null;
  /** Its own stores bring collected orders out to the customer's car. */
  handsOutAtCar?: boolean;
  /** Kopecks for collecting an order from the shelves, or for packing dishes. Most ask for nothing. */
  assembly?: number;
  /** Its goods cost so many per cent less with a card of the partner bank. */
  partnerDiscount?: number;
  /** Which share of a department it has. */
  sells: Readonly<Partial<Record<DepartmentKey, number>>>;
  /** A restaurant's dishes, in `goods/menus`. */
  menu: MenuKey | null;
  /** 1 is the usual price. */
  priceLevel: number;
  priceCategory: 'low' | 'average' | 'high';
  company: Company;
  /** Of its stores, as "улица Баумана, 24". */
  addresses: readonly string[];
  /** Its orders also wait at the town's pickup points. */
  atPickupPoints: boolean;
}

export interface Store {
  id: number;
  uuid: string;
  retailerId: number;
  /** Street and number. */
  address: string;
  house: House;
  /** Orders of several retailers wait there; nobody delivers from it. */
  isPickupPoint: boolean;
}

/** How shops and restaurants are written down; the rest is made from it. */
export type RetailerSeed = Omit<
  Retailer,
  'id' | 'uuid' | 'company' | 'priceCategory' | 'addresses' | 'atPickupPoints'
> & {
  stores: readonly string[];
  atPickupPoints?: true;
  company: string;
  licence?: string;
};
