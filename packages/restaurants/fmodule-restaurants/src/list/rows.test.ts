import type {Restaurant} from '@lmco/utils-restaurants';
import {expect, it} from 'vitest';
import type {CardRow} from './rows';
import {
  buildRestaurantsListData,
  getNotRenderedSelectionListItems,
  getNotRenderedShops,
  restaurantsListKeyExtractor,
} from './rows';

const nothing = {
  isShowOrderedList: false,
  isShowDisabledBySurgeNotification: false,
  isShowRestaurantsSelections: false,
  isShowBusinessLunch: false,
  isShowUnavailableEmpty: false,
};
const everything = {
  isShowOrderedList: true,
  isShowDisabledBySurgeNotification: true,
  isShowRestaurantsSelections: true,
  isShowBusinessLunch: true,
  isShowStadiumBanner: true,
  hasReferalBanner: true,
};

it.each([
  [
    'only the basic rows in a filtered list',
    nothing,
    ['fastFilters', 'goalsBannersCarousel', 'foundRestaurantInfo', 'card'],
  ],
  [
    'all types of rows in a fixed order',
    {...nothing, ...everything},
    [
      'fastFilters',
      'disabledBySurgeNotification',
      'barsBanner',
      'restaurantsSelectionList',
      'goalsBannersCarousel',
      'orderedList',
      'foundRestaurantInfo',
      'businessLunch',
      'card',
      'referralBanner',
    ],
  ],
  ['no rows if no restaurant delivers to the address', {...everything, isShowUnavailableEmpty: true}, []],
])('shows %s', (_, config, rows) => {
  expect(buildRestaurantsListData(['card'], config)).toEqual(rows);
});

it('reports each visible restaurant once, with its position among the restaurants', () => {
  const card = (id: string): CardRow => ({type: 'restaurants', data: {id} as Restaurant});
  const changed = [
    {item: 'fastFilters' as const, index: 0, isViewable: true},
    {item: card('1'), index: 3, isViewable: true},
    {item: card('2'), index: 4, isViewable: true},
    {item: card('3'), index: 5, isViewable: false},
    {item: card('4'), index: null, isViewable: true},
  ];
  expect(getNotRenderedShops({changed}, ['1'], 3)).toEqual({
    notRenderedShops: [
      {item: {id: '2'}, position: 2},
      {item: {id: '4'}, position: null},
    ],
    notRenderedShopsIds: ['2', '4'],
  });
  const tiles = ['a', 'b'].map(id => ({item: {id}, isViewable: true}));
  expect(getNotRenderedSelectionListItems({changed: tiles}, ['a'])).toEqual({
    notRenderedSelectionListItems: [{id: 'b'}],
    notRenderedSelectionListItemsIds: ['b'],
  });
});

it('uses the content of a shelf’s item as its key', () => {
  const items = [{type: 'banner'}, {type: 'skeleton'}, {type: 'item', data: {id: '7'}}];
  expect(items.map(restaurantsListKeyExtractor)).toEqual(['banner', '1', '7']);
});
