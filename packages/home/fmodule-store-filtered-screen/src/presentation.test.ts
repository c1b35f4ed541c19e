import {stateProvider} from '@lmco/core-runtime';
import {mapStoreDto, type StoreDTO} from '@lmco/smodule-stores';
import {expect, it} from 'vitest';
import {getLabelCarouselItems, toggleCategory} from './categories';
import {
  configuratePresentationPartForRenderStores,
  getStoreDeliveryPrice,
  mapStoresForPresentation,
  type PresentedStore,
} from './presentation';
import {getDataForListRetailers, sortStoresByRetailersOrder} from './retailer-rows';
import {getListPadding, getPlatesCount} from './views/measures';

const store = (extra: Partial<StoreDTO> = {}): StoreDTO => ({
  id: 7,
  retailer: {id: 3, name: 'Телега', slug: 'telega', available: true},
  vertical: 'grocery',
  nextDelivery: {id: 1, kind: 'courier', summary: 'Сегодня 15:17–15:42', summaryV2: 'Сегодня 15:17–15:42'},
  minimumOrderAmount: 1500,
  ...extra,
});

const onDemand = {id: 1, kind: 'on_demand', summaryV2: 'завтра с 9:00'} as const;
const present = (extra: Partial<StoreDTO>, isSummary = false, isPickup = false) =>
  mapStoresForPresentation([mapStoreDto(store(extra))], stateProvider, isSummary, isPickup)[0]!;

it('returns the same card for the same store, so that scrolling doesn’t re-render it', () => {
  const [first, second, third] = [1, 2, 3].map(id => mapStoreDto(store({id})));
  const draw = (...stores: Parameters<typeof mapStoresForPresentation>[0]) =>
    mapStoresForPresentation(stores, stateProvider, false, false);
  const shown = draw(first!, second!);
  expect(draw(first!, second!)).toBe(shown);
  const more = draw(first!, second!, third!);
  expect([more.length, more[0] === shown[0]]).toEqual([3, true]);
});

it.each([
  ['the time slot of today', {}, false, false, 'BASE_DELIVERY', '15:17–15:42'],
  [
    'the forecast',
    {nextDelivery: onDemand, deliveryForecastText: '30 мин'},
    false,
    false,
    'EXPRESS_DELIVERY',
    '30 мин',
  ],
  [
    'a usual forecast if the server sends none',
    {nextDelivery: onDemand},
    false,
    false,
    'EXPRESS_DELIVERY',
    '20–60 мин',
  ],
  [
    'the next delivery time if the list asks for it',
    {nextDelivery: onDemand},
    true,
    false,
    'BASE_DELIVERY',
    'Завтра с 9:00',
  ],
  [
    'that delivery is unavailable',
    {nextDelivery: null},
    false,
    false,
    'DELIVERY_NOT_AVAILABLE',
    'Доставка\nнедоступна',
  ],
  [
    'the pickup hours',
    {pickupStartsAt: '8:00', pickupEndsAt: '22:00'},
    false,
    true,
    'PICKUP',
    'Самовывоз\u00a0c 8:00 до 22:00',
  ],
  [
    'pickup for a store without delivery',
    {defaultShippingMethod: 'pickup'},
    false,
    false,
    'PICKUP',
    'Самовывоз',
  ],
  [
    'pickup for a store without delivery whose default method is missing',
    {nextDelivery: {id: 1, kind: 'pickup', price: 0}},
    false,
    false,
    'PICKUP',
    'Самовывоз',
  ],
] as const)('a card shows %s', (_, extra, isSummary, isPickup, type, text) => {
  const card = present(extra, isSummary, isPickup);
  expect(card.deliveryInfo).toEqual({type, text});
  expect(card.deliveryInfoText).toBe(type === 'PICKUP' ? undefined : text);
  expect([card.id, card.chipText]).toEqual([7, type === 'PICKUP' ? '' : 'от 1\u00a0500 ₽']);
});

it.each([
  [{minDeliveryPrice: 0, maxDeliveryPrice: 0}, '0 ₽'],
  [{minDeliveryPrice: 0, maxDeliveryPrice: 199}, '0-199 ₽'],
  [{minDeliveryPrice: 99}, ''],
  [undefined, ''],
])('case %#: formats the range of delivery prices', (deliveryConditions, text) =>
  expect(getStoreDeliveryPrice({deliveryConditions})).toBe(text),
);

it.each([
  [7, true, true, '0 1 Banners 2 3 personal_products 4 5 Promotions 6'],
  [3, true, true, '0 1 Banners 2 Promotions personal_products'],
  [2, true, true, '0 1 Banners'],
  [5, false, true, '0 1 Banners 2 personal_products 3 4'],
  [0, true, true, 'Banners'],
])('puts its blocks between %i cards', (count, hasPromotions, hasProducts, expected) => {
  const cards = Array.from({length: count}, (_, id) => ({id}) as PresentedStore);
  const items = configuratePresentationPartForRenderStores(cards, hasPromotions, hasProducts);
  expect(items.map(({type, data}) => (type === 'Store card' ? data.id : type)).join(' ')).toBe(expected);
});

it.each([
  [['zoo'], {code: 'near', checked: true}, ['zoo', 'near']],
  [['zoo'], {code: 'zoo', checked: true}, ['zoo']],
  [['shopsFilter'], {code: 'zoo', checked: true}, ['zoo']],
  [['zoo'], {code: 'zoo', checked: false}, ['shopsFilter']],
])('case %#: at least one category stays selected', (chosen, change, expected) =>
  expect(toggleCategory(chosen, change, 'shopsFilter')).toEqual(expected),
);

it('shows skeletons until the categories load, and then only real categories', () => {
  const label = (code: string) => ({
    code,
    title: code,
    mainImageUrl: '',
    value: code,
    hasChildrenFilters: false,
  });
  const carousel = {storeLabels: [label('pickup'), label('zoo')], categories: ['zoo']};
  const items = getLabelCarouselItems({...carousel, isFiltersLoading: false});
  expect(items).toMatchObject([{type: 'category', props: {code: 'zoo', isActive: true}}]);
  const waiting = getLabelCarouselItems({...carousel, isFiltersLoading: true});
  expect(waiting.map(({type}) => type)).toEqual(Array(4).fill('skeleton'));
});

it('adapts the padding and the number of skeletons to the size of the window', () => {
  expect([359, 360, 413, 414].map(getListPadding)).toEqual([8, 16, 16, 24]);
  expect(getPlatesCount(760)).toBe(10);
});

it('splits the summary of a delivery into a label and a time', () => {
  const getDeliveryInfoOf = (extra: Partial<StoreDTO>) =>
    getDataForListRetailers([store(extra)])[0]!.deliveryInfo;
  const describeSummary = (summary: string) =>
    getDeliveryInfoOf({nextDelivery: {id: 1, kind: 'courier', summary}});
  expect(getDeliveryInfoOf({onDemand: true, deliveryForecastText: '30 мин'})).toEqual({
    type: 'Fast',
    data: {time: '30 мин'},
  });
  expect(describeSummary('Завтра с 9:00')).toEqual({type: 'Regular', data: {label: 'Завтра', time: 'с'}});
  for (const summary of ['Завтра', ' Завтра'])
    expect(describeSummary(summary)).toEqual({type: 'Unavailable'});
});

const rows = [1, 2, 3, 4].map(retailerId => ({retailerId}));
it.each([
  [{}, [1, 2, 3, 4]],
  [{retailerIds: []}, [1, 2, 3, 4]],
  [{retailerIds: ['2', '4']}, [2, 4]],
  [{retailersOrder: [{retailerId: '4', order: 2}]}, [1, 4, 2, 3]],
  [
    {
      retailersOrder: [
        {retailerId: 4, order: 9},
        {retailerId: 8, order: 1},
      ],
    },
    [1, 2, 3, 4],
  ],
  [
    {
      retailersOrder: [
        {retailerId: 4, order: 1},
        {retailerId: 3, order: 1},
        {retailerId: 2, order: 0},
      ],
    },
    [4, 1, 2, 3],
  ],
])('case %#: a promotion sorts its retailers and loses none', (order, expected) =>
  expect(sortStoresByRetailersOrder(rows, order).map(({retailerId}) => retailerId)).toEqual(expected),
);
