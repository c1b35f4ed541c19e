/*
 * Keeps every account's saved addresses and labels in memory, in two maps keyed by account id.
 * Both are filled from the customers' homes when the store is created, and the returned methods
 * then read and alter the same lists. An address refers to its label by name, not by id, so
 * removing a label also has to clear that name from the account's addresses. The two map helpers
 * create an empty list on first use, so an account without data needs no special case.
 */
import {randomUUID} from 'node:crypto';
import type {ServiceContext} from '../context';
import {uuidOf} from '../ids';
import {allCustomers, type Home} from './customers';
import {houseAt} from './town';

/** An address as the customer saved it. */
export interface AddressDetails {
  city: string;
  street: string;
  building: string;
  location: {type: string; coordinates: readonly [number, number]};
  global: boolean;
  /**
   * Holds the name of a label, not its id. Null or missing means no label.
   */
  tagName?: string | null;
  block?: string | null;
  entrance?: string | null;
  floor?: string | null;
  apartment?: string | null;
  doorPhone?: string | null;
  comments?: string | null;
}

export interface SavedAddress extends AddressDetails {
  id: string;
  fullAddress: string;
}

export interface AddressTag {
  id: string;
  name: string;
  default: boolean;
}

/**
 * These ids are derived from the name, while a label that a customer adds gets a random one.
 */
const defaultTags: readonly AddressTag[] = ['Дом', 'Работа'].map(name => ({
  id: uuidOf(`address tag ${name}`),
  name,
  default: true,
}));

/**
 * Whatever remains of the home after these fields goes into the address unchanged, so a new field
 * of a home ends up there too.
 */
const addressOfHome = ({address, tag, isShared = false, ...door}: Home): AddressDetails => {
  const {city, street, number: building, point} = houseAt(address);
  // Longitude comes first, as GeoJSON requires.
  const coordinates = [point.lon, point.lat] as const;
  return {
    city,
    street,
    building,
    location: {type: 'Point', coordinates},
    global: isShared,
    tagName: tag,
    ...door,
  };
};

const withFullAddress = (id: string, address: AddressDetails): SavedAddress => ({
  ...address,
  id,
  fullAddress: [address.city, address.street, address.building].join(', '),
});

const details = ['tagName', 'block', 'entrance', 'floor', 'apartment', 'doorPhone', 'comments'] as const;

/**
 * Missing, null and empty details count as equal. Coordinates and the global flag are not
 * compared.
 */
const isSame = (one: AddressDetails, other: AddressDetails) =>
  one.city === other.city &&
  one.street === other.street &&
  one.building === other.building &&
  details.every(name => (one[name] || null) === (other[name] || null));

/** The saved addresses of all customers, with their own labels. */
export const createAddresses = (context: ServiceContext) => {
  const addressesByAccount = new Map<string, SavedAddress[]>();
  const tags = new Map<string, AddressTag[]>();

  // Returns the stored list itself, so a push by the caller is kept. Removal puts a new list in
  // the map, so don't hold on to an old one.
  const tagsOf = (accountId: string) => {
    const own = tags.get(accountId) ?? [];
    tags.set(accountId, own);
    return own;
  };
  const addressesOf = (accountId: string) => {
    const savedAddresses = addressesByAccount.get(accountId) ?? [];
    addressesByAccount.set(accountId, savedAddresses);
    return savedAddresses;
  };
  const addTag = (accountId: string, name: string, id: string = randomUUID()): AddressTag => {
    // Default labels are searched too. A home tagged «Дом» therefore gets the default label, and
    // the id passed in is ignored.
    const known = [...defaultTags, ...tagsOf(accountId)].find(tag => tag.name === name);
    if (known) return known;
    const tag = {id, name, default: false};
    tagsOf(accountId).push(tag);
    return tag;
  };

  for (const {phone, homes} of allCustomers) {
    const account = context.accounts.byPhone(phone);
    if (!account) continue;
    for (const home of homes) {
      addressesOf(account.id).push(
        withFullAddress(uuidOf(`address ${phone} ${home.address}`), addressOfHome(home)),
      );
      if (home.tag) addTag(account.id, home.tag, uuidOf(`address tag ${phone} ${home.tag}`));
    }
  }

  return {
    of: (accountId: string): readonly SavedAddress[] => addressesOf(accountId),
    /** An address that arrives again, for example after a lost response, is saved only once. */
    add(accountId: string, address: AddressDetails): SavedAddress {
      const known = addressesOf(accountId).find(saved => isSame(saved, address));
      if (known) return known;
      const saved = withFullAddress(randomUUID(), address);
      // The newest address goes to the front.
      addressesOf(accountId).unshift(saved);
      return saved;
    },
    /** Replaces the whole record, so missing fields are cleared. */
    change(accountId: string, id: string, address: AddressDetails): SavedAddress | undefined {
      const savedAddresses = addressesOf(accountId);
      const index = savedAddresses.findIndex(saved => saved.id === id);
      if (index < 0) return undefined;
      // The id and the place in the list stay the same, and the full address is built again.
      const saved = withFullAddress(id, address);
      savedAddresses[index] = saved;
      return saved;
    },
    remove(accountId: string, id: string): boolean {
      const savedAddresses = addressesOf(accountId);
      const left = savedAddresses.filter(saved => saved.id !== id);
      addressesByAccount.set(accountId, left);
      // The list gets shorter only if the id was found, which tells the caller whether anything
      // was removed.
      return left.length < savedAddresses.length;
    },
    tagsOf: (accountId: string): readonly AddressTag[] => [...tagsOf(accountId), ...defaultTags],
    addTag: (accountId: string, name: string) => addTag(accountId, name),
    removeTag(accountId: string, id: string): boolean {
      const own = tagsOf(accountId);
      // Only the customer's own labels are searched, so a default one can't be removed and gives
      // false.
      const tag = own.find(known => known.id === id);
      if (!tag) return false;
      tags.set(
        accountId,
        own.filter(known => known !== tag),
      );
      // Changes the stored addresses in place. Matching by name is enough because adding a label
      // never creates a second one with the same name.
      for (const address of addressesOf(accountId)) if (address.tagName === tag.name) address.tagName = null;
      return true;
    },
  };
};
