import {expect, it} from 'vitest';
import {composeAddressDetailsString} from './details';
import type {AccountAddress} from './records';
import {
  convertAddressToShipAddress,
  countExtendedAddressMatch,
  findSavedAddress,
  getAccountAddressDTO,
  getAccountAddressFromDTO,
  isExtendedAddressMatch,
  setListItemKeys,
} from './records';
import {findAndRemoveChangedTagFromTagList, findAndRemoveDeletedTagFromTagList} from './tags';

const dto = {
  id: '1',
  city: 'Кленовск',
  street: 'улица Мира',
  building: '1',
  location: {type: 'Point', coordinates: [45, 56.5] as [number, number]},
};
const home = getAccountAddressFromDTO(dto);

it('converts an address from the server format and back, without cleared fields', () => {
  expect(home).toMatchObject({lat: 56.5, lon: 45, apartment: null, tagName: null, global: false});
  const edited: AccountAddress = {...home, floor: '', apartment: '12', tagName: 'Дом'};
  expect(getAccountAddressDTO(edited)).toEqual({...dto, global: false, tagName: 'Дом', apartment: '12'});
  expect(getAccountAddressDTO(edited, true, '')).toMatchObject({global: true, tagName: ''});
  const {id: _, ...unsaved} = home;
  expect(getAccountAddressDTO(unsaved)).not.toHaveProperty('id');
});

it('returns no incomplete address', () => {
  expect(convertAddressToShipAddress({...home, lon: 0})).toBeNull();
  expect(convertAddressToShipAddress(undefined)).toBeNull();
  expect(convertAddressToShipAddress(home)).toEqual({
    city: 'Кленовск',
    street: 'улица Мира',
    building: '1',
    lat: 56.5,
    lon: 45,
  });
});

it.each([
  [{apartment: '12', floor: '3', comments: 'Звонок не работает'}, 'кв. 12, этаж 3 · Звонок не работает'],
  [{apartment: '  ', floor: null, comments: ' Налево '}, 'Налево'],
  [{floor: '3'}, 'этаж 3'],
  [{}, ''],
])('formats the details %j in one line', (details, line) => {
  expect(composeAddressDetailsString(details)).toBe(line);
});

it('compares addresses field by field, and the first different field decides', () => {
  const [full, flat] = [{apartment: '12', floor: '3'}, {apartment: '12'}];
  expect([isExtendedAddressMatch(full, flat), isExtendedAddressMatch(flat, full)]).toEqual([true, false]);
  const rank = (reference: object, strict?: boolean) =>
    countExtendedAddressMatch(reference, full, {apartment: '7'}, strict).match('apartment').match('floor')
      .result;
  expect([rank({apartment: '12'}), rank({apartment: '7', floor: '3'}), rank({})]).toEqual([1, -1, 1]);
  expect(countExtendedAddressMatch({}, flat, flat).match('apartment').result).toBe(0);
});

it('finds the right apartment among several addresses in one house', () => {
  const flat = (id: string, apartment: string | null) => ({...home, id, apartment});
  const list = setListItemKeys([flat('a', null), flat('b', '7'), flat('c', '12'), flat('c', '12')]);
  expect(list.map(({key}) => key)).toEqual(['a', 'b', 'c']);
  expect(findSavedAddress(list, {...home, apartment: '12'})?.id).toBe('c');
  expect(findSavedAddress(list, home)?.id).toBe('a');
  expect(findSavedAddress(list, {...home, building: '2'})).toBeUndefined();
});

it('removes a custom label only when no address uses it any more', () => {
  const tags = [
    {id: 't1', name: 'Бабушка', customTag: true},
    {id: 't2', name: 'Дом', customTag: false},
  ];
  const book = (...names: string[]) => ({
    tags,
    addressList: setListItemKeys(names.map((tagName, index) => ({...home, id: String(index), tagName}))),
    editingAddress: {...home, tagName: 'Бабушка'},
  });
  const removed = findAndRemoveDeletedTagFromTagList(book('Бабушка', 'Дом'), '0');
  expect([removed.tagId, removed.readyData.tags]).toEqual(['t1', [tags[1]]]);
  expect(findAndRemoveDeletedTagFromTagList(book('Бабушка', 'Бабушка'), '0').tagId).toBeUndefined();
  expect(findAndRemoveDeletedTagFromTagList(book('Бабушка', 'Дом'), '1').tagId).toBeUndefined();
  expect(findAndRemoveChangedTagFromTagList(book('Дом'), 'no_changes').tagId).toBe('t1');
  expect(findAndRemoveChangedTagFromTagList(book('Бабушка'), 'no_changes').tagId).toBeUndefined();
  expect(findAndRemoveChangedTagFromTagList(book('Дом'), 'link').tagId).toBeUndefined();
});
