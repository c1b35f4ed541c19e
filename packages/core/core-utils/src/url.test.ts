import {expect, it} from 'vitest';
import {parseUrl, stringifyParams} from './url';
import {getUrlParams, parseUrlForHashSymbolInParams, prepareURLsParams} from './url-params';

it.each([
  ['https://shop.ru/a?x=1&y', {x: '1', y: ''}],
  ['a?x=1&x=2=3?z=4', {x: '2'}],
  ['a?q=%D1%81', {q: '%D1%81'}],
  ['https://shop.ru/a', {}],
  [undefined, {}],
])('reads the parameters of %s without decoding them', (url, params) => {
  expect(getUrlParams(url)).toEqual(params);
});

it('splits a link into its parts and decodes the query', () => {
  expect(
    parseUrl(
      'torven://stores/12?utm_source=push&name=%D0%A1%D1%8B%D1%80+%D0%B8&bad=100%&olvaIDRedirect=1#top',
    ),
  ).toMatchObject({
    protocol: 'torven:',
    host: 'stores',
    pathname: '/12',
    query: {utmSource: 'push', name: 'Сыр и', bad: '100%', olvaIDRedirect: '1'},
    hash: '#top',
  });
  expect(parseUrl('/stores?x=1')).toMatchObject({
    protocol: '',
    host: '',
    pathname: '/stores',
    query: {x: '1'},
  });
});

it.each([
  'https://user:word@Shop.ru:8080/a',
  'https:\\\\shop.ru:8080\\@other.ru',
  'https://shop.ru:8080\\@other.ru/a',
  ' https://sh\nop.ru:8080?x=@other.ru',
])('finds the same host as a browser: %s', url => {
  expect(parseUrl(url).host).toBe(new URL(url).host);
  expect(parseUrl(url)).toMatchObject({hostname: 'shop.ru', port: '8080'});
});

it('keeps a "#" inside a value', () => {
  expect(parseUrlForHashSymbolInParams('torven://promo?color=#FFAA00&category_ids=1,2')).toEqual({
    color: '#FFAA00',
    categoryIds: '1,2',
  });
});

it("encodes values so that they can't add parameters to the query", () => {
  const params = {
    q: 'сыр & "хлеб" #1',
    ids: [1, 2],
    sort: '',
    page: 0,
    city: null,
    isNew: false,
    tag: undefined,
  };
  const text = stringifyParams(params);
  expect(text).toMatch(/^q=[^&#]+&ids=1,2&sort=&page=0&isNew=false$/);
  expect(new URLSearchParams(text).get('q')).toBe(params.q);
});

it('flattens nested arguments', () => {
  expect(
    prepareURLsParams({
      shippingMethodKind: 'pickup',
      addressParams: {city: 'Москва', doorPhone: '12', floor: null},
      pickupStoreId: 7,
    }),
  ).toEqual({
    shipping_method_kind: 'pickup',
    'address_params[city]': 'Москва',
    'address_params[doorPhone]': '12',
    pickup_store_id: 7,
  });
});
