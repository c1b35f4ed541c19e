import {makeTestEnv, runMessagesWith} from '@lmco/core-runtime/testing';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import {promoCode} from '@lmco/smodule-promo-code';
import {expect, it} from 'vitest';
import {msgs} from './messages';
import type {Chip, State} from './state';
import {makeLoadingState} from './state';
import {init, update} from './update';

const walk = runMessagesWith(update, makeTestEnv({id: 'codes'}));

const kind = (id: string) => ({id, name: id, promotionsCount: 1, iconUrl: 'https://a.example/i.webp'});
/** One code for food, and one for pets that restaurants accept too. */
const codes = [
  {promocode: 'FOOD', category: kind('food'), verticals: [kind('shops')]},
  {promocode: 'PETS', category: kind('pets'), verticals: [kind('shops'), kind('food')]},
];
const receive = (promotions: readonly object[], categories: readonly string[]) =>
  msgs.receivePromotions(
    makeAnswer({
      data: {promotions, categories: categories.map(kind), verticals: [kind('shops'), kind('food')]},
    }) as never,
  );
const chip = (id: string, type: Chip['type']) => msgs.selectChip({id, type, name: id});
const shown = ({data}: State) =>
  data.promotions?.flatMap(({isEnabled, promocode}) => (isEnabled ? promocode : []));

const start = walk(
  makeLoadingState({adsBannersInstanceID: null, isReferralProgramBannerEnabled: true, isGuest: false}),
  receive(codes, ['food', 'pets']),
).state;

it('filters by a chip until it is pressed again or disappears', () => {
  const food = walk(start, chip('food', 'category')).state;
  expect(shown(food)).toEqual(['FOOD']);
  expect(shown(walk(food, chip('food', 'category')).state)).toEqual(['FOOD', 'PETS']);
  expect(shown(walk(food, chip('food', 'vertical')).state)).toEqual(['PETS']);
  expect(shown(walk(food, receive(codes, ['food'])).state)).toEqual(['FOOD']);
  expect(shown(walk(food, receive(codes.slice(1), ['pets'])).state)).toEqual(['PETS']);
});

it('marks only the code that was copied last', () => {
  const copied = (promoCode: string | null) =>
    walk(start, msgs.changedCopiedPromoCode({promoCode})).state.data.promotions?.map(
      ({isCopied}) => isCopied,
    );
  expect([copied('PETS'), copied('pets'), copied(null)]).toEqual([
    [false, true],
    [false, false],
    [false, false],
  ]);
});

it('opens with the codes that were last offered for this place, and requests them again', () => {
  const {promotions, categories, verticals} = start.data;
  const open = (place: string, isAuthorized: boolean) => {
    const offeredCodes = {place, data: {promotions, categories, verticals}};
    const states = {[promoCode.id]: {copiedPromoCode: 'PETS', offeredCodes}};
    const [opened, effects] = init(makeTestEnv({isAuthorized, states}));
    // If the request fails, the codes stay visible.
    expect(shown(walk(opened, msgs.receivePromotions(makeErrorAnswer(0))).state)).toEqual(shown(opened));
    return [shown(opened), JSON.stringify(effects).includes('promotions/segment')];
  };
  expect([open('{}', true), open('elsewhere', true), open('{}', false)]).toEqual([
    [['FOOD', 'PETS'], true],
    [undefined, true],
    [undefined, false],
  ]);
});
