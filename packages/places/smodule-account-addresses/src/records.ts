import type {DeliveryAddress} from '@lmco/cart-service';
import type {Point, ShipAddress} from '@lmco/core-utils';
import {areShipAddressesEqual, isEqual} from '@lmco/core-utils';
import type {AccountAddressDTO} from './server';

/** Details that the courier needs in addition to the house. */
export type AddressDetails = {
  readonly apartment: string | null;
  readonly entrance: string | null;
  readonly floor: string | null;
  readonly doorPhone: string | null;
  readonly comments: string | null;
};
export type DetailField = keyof AddressDetails;

export type AccountAddress = ShipAddress &
  AddressDetails & {
    /** Missing until the address is saved. */
    readonly id?: string;
    readonly block: string | null;
    readonly fullAddress: string | null;
    readonly tagName: string | null;
    /** Whether it is shared with the group's other services. */
    readonly global: boolean;
  };

export type ListedAddress = AccountAddress & {readonly key: string};

const DETAIL_FIELDS: readonly DetailField[] = ['apartment', 'entrance', 'floor', 'doorPhone', 'comments'];

const OPTIONAL_FIELDS = ['block', 'entrance', 'floor', 'apartment', 'doorPhone', 'comments'] as const;

/** Makes the request body that saves an address. Cleared fields are left out. */
export const getAccountAddressDTO = (
  address: AccountAddress,
  global?: boolean | null,
  tagName?: string | null,
): AccountAddressDTO => {
  const {city, street, building, lat, lon, id} = address;
  const tag = tagName ?? address.tagName;
  return {
    city,
    street,
    building,
    location: {coordinates: [lon, lat], type: 'Point'},
    global: global ?? address.global,
    ...(tag === null ? {} : {tagName: tag}),
    ...Object.fromEntries(OPTIONAL_FIELDS.flatMap(name => (address[name] ? [[name, address[name]]] : []))),
    ...(id ? {id} : {}),
  };
};

export const addressDtoToPoint = ({location: {coordinates}}: Pick<AccountAddressDTO, 'location'>): Point => ({
  lon: coordinates[0],
  lat: coordinates[1],
});

export const getAccountAddressFromDTO = (dto: AccountAddressDTO): AccountAddress => ({
  id: dto.id,
  city: dto.city,
  street: dto.street,
  building: dto.building,
  apartment: dto.apartment ?? null,
  block: dto.block ?? null,
  comments: dto.comments ?? null,
  doorPhone: dto.doorPhone ?? null,
  entrance: dto.entrance ?? null,
  floor: dto.floor ?? null,
  fullAddress: dto.fullAddress ?? null,
  tagName: dto.tagName ?? null,
  global: dto.global ?? false,
  ...addressDtoToPoint(dto),
});

/** Returns `null` for an incomplete address, because other features can't use it. */
export const convertAddressToShipAddress = (
  address: {readonly [Part in keyof ShipAddress]?: ShipAddress[Part] | null | undefined} | null | undefined,
): ShipAddress | null => {
  const {city, street, building, lat, lon} = address ?? {};
  return city && street && building && lat && lon ? {city, street, building, lat, lon} : null;
};

/** Returns the address for an order, with all details for the courier. */
export const toDeliveryAddress = (address: AccountAddress): DeliveryAddress => ({
  city: address.city,
  street: address.street,
  building: address.building,
  lat: address.lat,
  lon: address.lon,
  apartment: address.apartment,
  entrance: address.entrance,
  floor: address.floor,
  doorPhone: address.doorPhone,
  comments: address.comments,
});

/** Whether an address from the server equals the one to be saved, including its label. */
export const isSavedAs = (listed: AccountAddress, {id = listed.id, ...saving}: AccountAddress): boolean =>
  isEqual(getAccountAddressDTO(listed), getAccountAddressDTO({...saving, id}));

/** Whether the address has any details in addition to the house. */
export const hasDetails = (address: Partial<Record<DetailField, unknown>>): boolean =>
  DETAIL_FIELDS.some(name => address[name]);

/** Returns a list key. An address whose response was lost has no id. */
export const getAddressListItemKey = (address: AccountAddress): string =>
  address.id ??
  [
    address.lat,
    address.lon,
    address.street,
    address.building,
    ...DETAIL_FIELDS.map(name => address[name]),
  ].join('|');

const withKey = (address: AccountAddress): ListedAddress => ({
  ...address,
  key: getAddressListItemKey(address),
});

/** Adds list keys and removes duplicates. */
export const setListItemKeys = (list: readonly AccountAddress[]): readonly ListedAddress[] => [
  ...new Map(list.map(withKey).map(address => [address.key, address])).values(),
];

export const updateAddressListItem = (
  list: readonly ListedAddress[],
  id: string | undefined,
  address: AccountAddress,
): readonly ListedAddress[] => list.map(entry => (entry.id === id ? withKey(address) : entry));

export const addToList = (
  list: readonly ListedAddress[],
  address: AccountAddress,
): readonly ListedAddress[] => {
  const added = withKey(address);
  return [added, ...list.filter(({key}) => key !== added.key)];
};

/** Whether both addresses are in the same house. Apartments may differ. */
export const isBaseAddressMatch = areShipAddressesEqual;

type Details = {readonly [Field in DetailField | 'block']?: string | null | undefined};

const COMPARED_FIELDS = ['apartment', 'block', 'floor', 'entrance', 'doorPhone', 'comments'] as const;

/** Whether the first address has all details of the second one. */
export const isExtendedAddressMatch = (a: Details, b: Details): boolean =>
  COMPARED_FIELDS.every(name => !b[name] || b[name] === a[name]);

type Comparator = {readonly result: number; readonly match: (field: keyof Details) => Comparator};

/** Compares how well two addresses match a reference, field by field. The first different field decides. */
export const countExtendedAddressMatch = (
  reference: Details,
  first: Details,
  second: Details,
  strict = true,
): Comparator => {
  const score = (field: keyof Details): number => {
    const countMatch = (address: Details): number =>
      Number(reference[field] || !strict ? address[field] === reference[field] : Boolean(address[field]));
    return countMatch(first) - countMatch(second);
  };
  const compare = (result: number): Comparator => ({
    result,
    match: field => compare(result === 0 ? score(field) : result),
  });
  return compare(0);
};

type OrderAddress = (ShipAddress & Details) | null | undefined;

/**
 * Finds the saved address of an order. If there are several in the house, the one with the most matching
 * details.
 */
export const findSavedAddress = (
  list: readonly ListedAddress[],
  order: OrderAddress,
): ListedAddress | undefined => {
  if (!order) return undefined;
  const orderDetails: Details = order;
  return list
    .filter(address => isBaseAddressMatch(address, order))
    .reduce<ListedAddress | undefined>((best, address) => {
      if (!best) return address;
      const {result} = countExtendedAddressMatch(orderDetails, best, address, false)
        .match('apartment')
        .match('entrance')
        .match('floor')
        .match('doorPhone')
        .match('comments');
      return result < 0 ? address : best;
    }, undefined);
};

export const noop = (): void => {};
