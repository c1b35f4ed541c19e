import {toNotNanNumberOrZero} from '@lmco/core-utils';
import type {
  Cart,
  CartAddress,
  CartCluster,
  CartLight,
  CartRetailer,
  DeliveryAddress,
  DoorField,
  LegacyAddress,
  LegacyExtendedCart,
  StoredCart,
} from './records';
import type {AddressDTO, CartDTO, CartExtendedDTO, CartLightDTO, ClusterDTO, GroupDTO} from './server';

const addDoorDetails = <Address extends {readonly [Field in DoorField]?: string | null | undefined}>(
  address: Address,
) => ({
  ...address,
  entrance: address.entrance ?? null,
  floor: address.floor ?? null,
  apartment: address.apartment ?? null,
  comments: address.comments ?? null,
  doorPhone: address.doorPhone ?? null,
});

export const convertAddressDtoToAddress = (dto: AddressDTO | null | undefined): CartAddress | undefined =>
  dto ? addDoorDetails(dto) : undefined;

export const convertShipAddressToAddress = (address: DeliveryAddress): CartAddress =>
  addDoorDetails({
    city: address.city,
    cityId: address.cityId ?? '0',
    street: address.street,
    building: address.building,
    lat: address.lat,
    lon: address.lon,
    entrance: address.entrance,
    floor: address.floor,
    apartment: address.apartment,
    comments: address.comments,
    doorPhone: address.doorPhone,
    // The customer can change this in the checkout.
    deliveryToDoor: address.deliveryToDoor ?? true,
  });

/** Replaces the group ids by the groups. A group that the response lacks is left out. */
export const convertClusters = (
  clusters: readonly ClusterDTO[],
  groups: readonly GroupDTO[],
): readonly CartCluster[] =>
  clusters.map(({groupIds, ...cluster}) => ({
    ...cluster,
    groups: groupIds.flatMap(id => groups.find(group => group.id === id) ?? []),
  }));

export const convertRetailers = (retailers: CartDTO['retailers']): readonly CartRetailer[] =>
  retailers.map(retailer => ({...retailer, vertical: retailer.vertical ?? 'GROCERY'}));

export const convertCartDtoToCart = ({cart, retailers, stores}: CartDTO): Cart => ({
  uuid: cart.uuid,
  number: cart.number,
  lastModifiedTimestamp: cart.lastModifiedTimestamp,
  clusters: convertClusters(cart.clusters, cart.groups),
  rteExtensions: cart.rteExtensions,
  address: convertAddressDtoToAddress(cart.address),
  items: cart.items.map(item => ({...item, offerId: toNotNanNumberOrZero(item.offerId)})),
  retailers: convertRetailers(retailers),
  stores,
});

export const convertCartLightDtoToCartLight = ({cart}: CartLightDTO): CartLight => ({
  uuid: cart.uuid,
  address: convertAddressDtoToAddress(cart.address),
});

export const convertClusterDtoToCluster = ({cart}: CartExtendedDTO): ClusterDTO | undefined =>
  cart.clusters[0];

export const convertCartToCartLightWithAuthFlag = (cart: CartLight, isAuthorized: boolean): StoredCart => ({
  uuid: cart.uuid,
  address: cart.address,
  isAnonymousCart: !isAuthorized,
});

export const convertAddressToLegacyAddress = (address: CartAddress): LegacyAddress => ({
  id: 0,
  apartment: address.apartment,
  block: null,
  building: address.building,
  city: address.city,
  comments: address.comments,
  deliveryToDoor: address.deliveryToDoor,
  doorPhone: address.doorPhone,
  entrance: address.entrance,
  floor: address.floor,
  fullAddress: [address.city, address.street, address.building].join(', '),
  lat: address.lat,
  lon: address.lon,
  street: address.street,
  phone: null,
  cityId: toNotNanNumberOrZero(address.cityId),
});

const NO_ADDRESS: AddressDTO = {
  city: '',
  cityId: '0',
  street: '',
  building: '',
  lat: 0,
  lon: 0,
  deliveryToDoor: false,
};

export const convertExtendedCartToLegacyExtendedCart = ({
  cart,
  stores,
  retailers,
}: CartExtendedDTO): LegacyExtendedCart => ({
  cart: {
    number: cart.number,
    uuid: cart.uuid,
    groups: cart.groups,
    clusters: cart.clusters,
    rteExtensions: cart.rteExtensions,
    address: addDoorDetails(cart.address ?? NO_ADDRESS),
    items: cart.items,
  },
  stores,
  retailers,
});
