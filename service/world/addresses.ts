import {randomUUID} from 'node:crypto';
import type {ServiceContext} from '../context';
import {uuidOf} from '../ids';
import {allCustomers, type Home} from './customers';
import {houseAt} from './town';

/** An address as the customer saved it. */
export interface KeptAddress {
  city: string;
  street: string;
  building: string;
  location: {type: string; coordinates: readonly [number, number]};
  global: boolean;
  tagName?: string | null;
  block?: string | null;
  entrance?: string | null;
  floor?: string | null;
  apartment?: string | null;
  doorPhone?: string | null;
  comments?: string | null;
}

export interface SavedAddress extends KeptAddress {
  id: string;
  fullAddress: string;
}

export interface AddressTag {
  id: string;
  name: string;
  default: boolean;
}

const defaultTags: readonly AddressTag[] = ['Дом', 'Работа'].map(name => ({
  id: uuidOf(`address tag ${name}`),
  name,
  default: true,
}));

const addressOfHome = ({address, tag, isShared = false, ...door}: Home): KeptAddress => {
  const {city, street, number: building, point} = houseAt(address);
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

const withName = (id: string, address: KeptAddress): SavedAddress => ({
  ...address,
  id,
  fullAddress: [address.city, address.street, address.building].join(', '),
});

const details = ['tagName', 'block', 'entrance', 'floor', 'apartment', 'doorPhone', 'comments'] as const;

const isSame = (one: KeptAddress, other: KeptAddress) =>
  one.city === other.city &&
  one.street === other.street &&
  one.building === other.building &&
  details.every(name => (one[name] || null) === (other[name] || null));

/** The saved addresses of all customers, with their own labels. */
export const createAddresses = (context: ServiceContext) => {
  const books = new Map<string, SavedAddress[]>();
  const tags = new Map<string, AddressTag[]>();

  const tagsOf = (accountId: string) => {
    const own = tags.get(accountId) ?? [];
    tags.set(accountId, own);
    return own;
  };
  const bookOf = (accountId: string) => {
    const book = books.get(accountId) ?? [];
    books.set(accountId, book);
    return book;
  };
  const addTag = (accountId: string, name: string, id: string = randomUUID()): AddressTag => {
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
      bookOf(account.id).push(withName(uuidOf(`address ${phone} ${home.address}`), addressOfHome(home)));
      if (home.tag) addTag(account.id, home.tag, uuidOf(`address tag ${phone} ${home.tag}`));
    }
  }

  return {
    of: (accountId: string): readonly SavedAddress[] => bookOf(accountId),
    /** An address that arrives again, for example after a lost response, is saved only once. */
    add(accountId: string, address: KeptAddress): SavedAddress {
      const known = bookOf(accountId).find(saved => isSame(saved, address));
      if (known) return known;
      const saved = withName(randomUUID(), address);
      bookOf(accountId).unshift(saved);
      return saved;
    },
    /** Replaces the whole record, so missing fields are cleared. */
    change(accountId: string, id: string, address: KeptAddress): SavedAddress | undefined {
      const book = bookOf(accountId);
      const index = book.findIndex(saved => saved.id === id);
      if (index < 0) return undefined;
      const saved = withName(id, address);
      book[index] = saved;
      return saved;
    },
    remove(accountId: string, id: string): boolean {
      const book = bookOf(accountId);
      const left = book.filter(saved => saved.id !== id);
      books.set(accountId, left);
      return left.length < book.length;
    },
    tagsOf: (accountId: string): readonly AddressTag[] => [...tagsOf(accountId), ...defaultTags],
    addTag: (accountId: string, name: string) => addTag(accountId, name),
    removeTag(accountId: string, id: string): boolean {
      const own = tagsOf(accountId);
      const tag = own.find(known => known.id === id);
      if (!tag) return false;
      tags.set(
        accountId,
        own.filter(known => known !== tag),
      );
      for (const address of bookOf(accountId)) if (address.tagName === tag.name) address.tagName = null;
      return true;
    },
  };
};
