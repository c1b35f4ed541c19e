import type {Restaurant} from '@lmco/utils-restaurants';
import {expect, it} from 'vitest';
import {mapRestaurantCard} from './restaurant-card';

const restaurant = {
  id: '7',
  serverId: 7,
  vertical: 'restaurant',
  retailer: {id: '1', name: 'Печь да соль'},
  minimumOrderAmount: 1200,
  nextDelivery: {price: 99},
  promoBadges: [
    {type: 'discount', text: 'Скидки до 20%', gradientColorStart: '#FFFFFF'},
    {type: 'varazizir', text: 'Больше бонусов', gradientColorStart: '#FFFFFF'},
  ],
} as unknown as Restaurant;

const show = (part: object, options: object = {}) =>
  mapRestaurantCard({...restaurant, ...part}, {onPress: () => {}, ...options});

it('shows the minimum order, unless the restaurant accepts no orders', () => {
  expect(show({}).minimumOrderText).toBe('Заказ\u00a0от\u00a01\u00a0200\u00a0₽');
  for (const card of [
    show({nextDelivery: null}),
    show({deliveryConditions: {isDisabledBySurge: true}}),
    show({minimumOrderAmount: 0}),
    show({}, {shouldHideMinOrderAmount: true}),
  ])
    expect(card.minimumOrderText).toBeUndefined();
});

it.each([
  [
    'the app’s customers',
    {innerRating: {score: 4.7, reviewCount: 986}, doubleGisRating: {score: 4}},
    4.7,
    '986',
  ],
  ['the directory of places', {doubleGisRating: {score: 4.6}}, 4.6, '(2GIS)'],
  ['no ratings yet', {}, null, 'мало отзывов'],
])('shows the rating source: %s', (_, storeRating, rating, reviews) => {
  expect(show({storeRating})).toMatchObject({store: {rating}, reviews});
});

it('mentions bonuses only if there are any', () => {
  const notes = (isOlvaLoyaltyDisabled: boolean) =>
    show({maxOlvaloyaltySpendPercent: '30%'}, {isOlvaLoyaltyDisabled}).spokenNotes;
  expect([notes(false), notes(true)]).toEqual([
    'Скидки до 20%, Больше бонусов, до 30% бонусами',
    'Скидки до 20%',
  ]);
});
