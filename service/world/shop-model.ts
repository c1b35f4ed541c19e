import type {DepartmentKey} from './goods';
import type {MenuKey} from './goods/menus';
import type {Hours} from './opening-hours';
import type {House} from './town';

/** The kinds of retailers that the app knows. A wine shop counts as a grocery. */
export type Vertical = 'grocery' | 'pharm' | 'zoo' | 'restaurant';

/** Orders from this sum on are delivered for this price. In kopecks. */
export interface DeliveryTier {
  from: number;
  price: number;
}

/**
 * Linear pricing: the delivery price falls by `priceStep` for each `cartStep` that the cart contains above
 * `from`, down to zero. In kopecks.
 */
export interface LinearPricing {
  price: number;
  from: number;
  priceStep: number;
  cartStep: number;
}

export interface Delivery {
  /** Minutes from the order to the door. */
  minutes: readonly [from: number, to: number];
  tiers: readonly DeliveryTier[];
  /** The linear pricing that the tiers were calculated from. */
  linearPricing?: LinearPricing;
  minOrder: number;
  /** In metres around each store. */
  radius: number;
  /** The maximum weight for one courier, in grams. */
  maxWeight: number;
  /** Whether orders are always delivered at once, without time slots. */
  express: boolean;
  /** A temporary discount on delivery for a new retailer, in kopecks. */
  newcomerDiscount?: number;
}

export interface Pickup {
  minOrder: number;
  /** Minutes until the order is ready. At pickup points it is ready the next day. */
  minutes: number;
}

export interface Company {
  name: string;
  inn: string;
  ogrn: string;
  address: string;
  /** The licence for products such as alcohol or medicines. */
  licence: string | null;
}

export interface Retailer {
  id: number;
  uuid: string;
  slug: string;
  name: string;
  vertical: Vertical;
  /** Codes of `storeLabels`, or of a restaurant's cuisines. */
  labels: readonly string[];
  /** The short description under the name. */
  about: string;
  emblem: string;
  /** Two emoji for the cover: a large one and a small one. */
  cover: string;
  backgroundColor: string;
  /** Whether text on the background is dark. */
  blackTheme: boolean;
  rating: number;
  ratingsCount: number;
  hours: Hours;
  delivery: Delivery | null;
  pickup: Pickup | null;
  /** Whether its stores bring pickup orders to the customer's car. */
  handsOutAtCar?: boolean;
  /** The fee for assembling an order or packing dishes, in kopecks. Most retailers charge none. */
  assembly?: number;
  /** The discount for cards of the partner bank, in per cent. */
  partnerDiscount?: number;
  /** The share of each department's products that it sells. */
  sells: Readonly<Partial<Record<DepartmentKey, number>>>;
  /** The menu of a restaurant, from `goods/menus`. */
  menu: MenuKey | null;
  /** Factor for all prices. 1 is normal. */
  priceLevel: number;
  priceCategory: 'low' | 'average' | 'high';
  company: Company;
  /** Addresses of its stores, as in "улица Баумана, 24". */
  addresses: readonly string[];
  /** Whether its orders can also be picked up at the town's pickup points. */
  atPickupPoints: boolean;
}

export interface Store {
  id: number;
  uuid: string;
  retailerId: number;
  /** Street and number. */
  address: string;
  house: House;
  /** A pickup point for orders of several retailers. It doesn't deliver. */
  isPickupPoint: boolean;
}

/** The data that describes a retailer. The other fields are calculated from it. */
export type RetailerSeed = Omit<
  Retailer,
  'id' | 'uuid' | 'company' | 'priceCategory' | 'addresses' | 'atPickupPoints'
> & {
  stores: readonly string[];
  atPickupPoints?: true;
  company: string;
  licence?: string;
};
