import type {Env} from '@lmco/core-runtime';
import {makeAnswer} from '@lmco/smodule-http';
import {expect, it} from 'vitest';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {Chip, State} from './state';
import {makeLoadingState} from './state';
import {update} from './update';

const env = {id: 'codes', flags: undefined, state: {get: () => undefined}} as unknown as Env<undefined>;

const walk = (from: State, ...messages: readonly Msg[]): State =>
  messages.reduce((state, message) => update(message, state, env)[0], from);

const kind = (id: string) => ({id, name: id, promotionsCount: 1, iconUrl: 'https://a.example/i.webp'});
/** A code for food, and one for pets that restaurants take too. */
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
);

it('shows the codes of a chip until it is pressed again, or has gone', () => {
  const food = walk(start, chip('food', 'category'));
  expect(shown(food)).toEqual(['FOOD']);
  expect(shown(walk(food, chip('food', 'category')))).toEqual(['FOOD', 'PETS']);
  expect(shown(walk(food, chip('food', 'vertical')))).toEqual(['PETS']);
  expect(shown(walk(food, receive(codes, ['food'])))).toEqual(['FOOD']);
  expect(shown(walk(food, receive(codes.slice(1), ['pets'])))).toEqual(['PETS']);
});

it('marks just the code that was copied last', () => {
  const copied = (promoCode: string | null) =>
    walk(start, msgs.changedCopiedPromoCode({promoCode})).data.promotions?.map(({isCopied}) => isCopied);
  expect([copied('PETS'), copied('pets'), copied(null)]).toEqual([
    [false, true],
    [false, false],
    [false, false],
  ]);
});
