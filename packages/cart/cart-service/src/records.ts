import type {ShipAddress} from '@lmco/core-utils';
import type {AddressDTO, CartDTO, CartExtendedDTO, ClusterDTO, GroupDTO, RteExtension} from './server';

/** An address with all details for the courier. */
export type CartAddress = ShipAddress & {
  readonly cityId: string;
  readonly entrance: string | null;
  readonly floor: string | null;
  readonly apartment: string | null;
  readonly comments: string | null;
  readonly doorPhone: string | null;
  readonly deliveryToDoor: boolean;
};

/** An address from another feature, with as many details for the courier as it has. */
export type DeliveryAddress = ShipAddress & {
  readonly [Field in Exclude<keyof CartAddress, keyof ShipAddress>]?: CartAddress[Field] | undefined;
};

export type CartCluster = Omit<ClusterDTO, 'groupIds'> & {readonly groups: readonly GroupDTO[]};

type CartItem = Omit<CartDTO['cart']['items'][number], 'offerId'> & {readonly offerId: number};

export type CartRetailer = CartDTO['retailers'][number] & {readonly vertical: string};

export type Cart = {
  readonly uuid: string;
  readonly number: string;
  readonly lastModifiedTimestamp: number;
  readonly address: CartAddress | undefined;
  readonly clusters: readonly CartCluster[];
  readonly items: readonly CartItem[];
  readonly rteExtensions: readonly RteExtension[];
  readonly retailers: readonly CartRetailer[];
  readonly stores: CartDTO['stores'];
};

export type CartExtended = Cart;

export type CartLight = {readonly uuid: string; readonly address: CartAddress | undefined};

/** The cart as the device stores it. */
export type StoredCart = CartLight & {
  readonly isAnonymousCart: boolean;
  /** Whether the cart has the address of a customer who signed out, and hasn't been used since. */
  readonly isUntouched?: boolean;
  /** Whether a merge was sent without a response, so that the account may already have this cart. */
  readonly isMergeUnanswered?: boolean;
};

/** Types of the older cart engine, which some features still use. */
export type LegacyAddress = Omit<CartAddress, 'cityId'> & {
  readonly id: 0;
  readonly block: null;
  readonly fullAddress: string;
  readonly phone: null;
  readonly cityId: number;
};

export type LegacyExtendedCart = {
  readonly cart: Pick<
    CartExtendedDTO['cart'],
    'number' | 'uuid' | 'groups' | 'clusters' | 'rteExtensions' | 'items'
  > & {readonly address: AddressDTO & Pick<CartAddress, DoorField>};
  readonly stores: CartExtendedDTO['stores'];
  readonly retailers: CartExtendedDTO['retailers'];
};

export type DoorField = 'entrance' | 'floor' | 'apartment' | 'comments' | 'doorPhone';
