import {expect, it} from 'vitest';
import {
  findComponentBySearchText,
  getAddressFromSuggestion,
  getDisplayText,
  mapServerGeocoderToLocal,
  mapServerSuggestsToLocal,
} from './convert';
import type {PlacesItem} from './server';

const number = (street: string, number: string) => ({type: 'street_number', street, number});
const division = (type: string, name: string) => ({type, name});
const point = {lat: 56.5, lon: 45};

const corner: PlacesItem = {
  id: '1',
  type: 'building',
  fullAddressName: 'Кленовск, улица Баумана, 36',
  point,
  address: {components: [number('улица Баумана', '36'), number('Астрономическая улица', '28')]},
  admDiv: [division('region', 'Нижегородская область'), division('city', 'Кленовск')],
};
const answer = (...items: PlacesItem[]) => ({meta: {code: 200}, result: {items}});

it.each([
  ['ул. Баумана 36', '36'],
  ['астрономическая', '28'],
  ['Астрономическая ул, 28', '28'],
  ['', '36'],
  ['Пушкина', undefined],
])('uses the address in the typed street for a house on a corner: "%s"', (typed, expected) => {
  expect(findComponentBySearchText(corner.address?.components, typed)?.number).toBe(expected);
});

it.each([
  [[division('city', 'Кленовск'), division('living_area', 'Заречный')], 'Кленовск, Заречный, Мира 1'],
  [[division('region', 'Область'), division('settlement', 'Сосновка')], 'Область, Сосновка, Мира 1'],
  [[division('region', 'Область')], 'целиком'],
  [undefined, 'целиком'],
])('describes where the house is', (admDiv, expected) => {
  const item = {id: '1', type: 'building', fullAddressName: 'целиком', admDiv};
  expect(getDisplayText({...item, address: {components: [number('Мира', '1')]}}, '')).toBe(expected);
});

it('highlights the typed text in suggestions, and drops places without coordinates', () => {
  const response = answer(corner, {...corner, id: '2', point: undefined});
  const [first, ...more] = mapServerSuggestsToLocal({query: 'баум', response});
  expect(more).toEqual([]);
  expect(first).toMatchObject({
    title: {text: 'Кленовск, улица Баумана 36', bold: 'Баум', fullTitle: 'улица Баумана 36'},
    subtitle: 'Кленовск',
    address: {city: 'Кленовск', street: 'улица Баумана', building: '36', ...point},
  });
  expect(mapServerSuggestsToLocal({query: 'баум', response: {meta: {code: 404}}})).toEqual([]);
});

it('accepts only buildings as the address of a point, and uses the district if there is no town', () => {
  const street = {...corner, type: 'street'};
  expect(mapServerGeocoderToLocal(answer(street))).toEqual({item: null, isSpb: false});
  expect(mapServerGeocoderToLocal(answer({...corner, address: {components: []}})).item).toBeNull();
  const lone = {
    ...corner,
    admDiv: [division('region', 'ЛЕНИНГРАДСКАЯ область'), division('district_area', 'Лужский район')],
  };
  const {item, isSpb} = mapServerGeocoderToLocal(answer(street, lone));
  expect(isSpb).toBe(true);
  expect(item?.address).toMatchObject({city: 'Лужский район', building: '36'});
});

it('removes the entrance from the address', () => {
  const title = {text: '', bold: '', fullTitle: 'Мира 1, подъезд 2'};
  const suggestion = {title, displayText: 'Кленовск, Мира 1, подъезд 2', tags: ['entrance']};
  expect(getAddressFromSuggestion(suggestion)).toEqual({title: 'Мира 1', displayText: 'Кленовск, Мира 1'});
  expect(getAddressFromSuggestion({...suggestion, tags: []}).title).toBe('Мира 1, подъезд 2');
});
