import type {Env} from '@lmco/core-runtime';
import {makeErrRes, makeSucRes, none, pair} from '@lmco/core-runtime';
import {publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import {beforeEach, expect, it, vi} from 'vitest';
import type {ComboCustomizationFlags} from '../ids';
import {makeDish} from '../shared/example';
import {makeComboItems} from '../shared/items';
import type {DishType} from '../shared/records';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {State} from './state';
import {selectPublicState} from './state';
import {init, update} from './update';

beforeEach(() => {
  vi.spyOn(publicFeatureFlagsApi, 'getFeatureState').mockReturnValue(pair({enabled: true}, none()) as never);
});

const SOUP: DishType = {id: 1, name: 'Суп'};
const DRINK: DishType = {id: 4, name: 'Напиток'};

const dishList = [
  {dishType: SOUP, dishes: [makeDish('borsch', 200), makeDish('ramen', 400, [0, 120])]},
  {dishType: DRINK, dishes: [makeDish('mors', 100), makeDish('tea', 80)]},
];
const loaded = msgs.handleDishListResponse(makeAnswer(dishList));

const items = makeComboItems('combo', [
  {...makeDish('borsch', 150), type: SOUP.id},
  {...makeDish('gone', 500), type: SOUP.id},
  {...makeDish('mors', 100), type: DRINK.id},
]);

const open = (returnTo?: ComboCustomizationFlags['returnTo']) => {
  const flags: ComboCustomizationFlags = {storeId: 7, items, returnTo};
  let made = 0;
  const env = {
    id: 'combo',
    flags,
    state: {get: () => undefined},
    get randomUuid() {
      made += 1;
      return `new-${made}`;
    },
  } as unknown as Env<ComboCustomizationFlags>;
  let state: State = init(env)[0];
  const send = (...messages: readonly Msg[]): string =>
    messages
      .map(message => {
        const [after, effects] = update(message, state, env);
        state = after;
        return JSON.stringify(effects);
      })
      .join();
  const see = () => {
    const {dishes, ...shown} = selectPublicState(state);
    return {...shown, dishes: dishes.map(({item}) => item?.dish.sku)};
  };
  return {send, see, getState: () => state};
};

it('shows the combo at current prices, and an error if the menu can’t load', () => {
  const {send, see} = open();
  const nothing = {dishes: [], dishTypes: [], totalPrice: 0, priceButtonText: '', openedMenuIndex: -1};
  expect(see()).toMatchObject({...nothing, isLoading: true, addMoreState: 'minimized'});
  send(msgs.handleDishListResponse(makeErrorAnswer(0)));
  expect(see()).toMatchObject({...nothing, hasError: true});
  expect(send(msgs.reload())).toContain('business_lunch/dishes');
  send(loaded);
  // The restaurant no longer has one of the three dishes.
  expect(see()).toMatchObject({dishes: ['borsch', 'mors'], totalPrice: 300, canDelete: false});
});

it('allows between two and five dishes', () => {
  const {send, see} = open();
  send(loaded, msgs.addMoreExpand(), msgs.addMore(DRINK));
  expect(see()).toMatchObject({
    dishes: ['borsch', 'mors', 'tea'],
    addMoreState: 'minimized',
    canDelete: true,
  });
  send(msgs.addMore(DRINK), msgs.addMore(DRINK));
  expect(send(msgs.addMore(SOUP))).toContain('Больше 5 позиций');
  expect(see().dishes).toHaveLength(5);
  for (let count = 0; count < 4; count += 1) send(msgs.openMenu(0), msgs.deleteDish());
  expect(see()).toMatchObject({dishes: ['mors', 'mors'], openedMenuIndex: -1});
  send(msgs.openMenu(1), msgs.changeDishType({dishType: SOUP}));
  expect(see()).toMatchObject({dishes: ['mors', 'borsch'], openedMenuIndex: -1});
});

it('doesn’t order a combo with a single dish', () => {
  const {send, see} = open();
  // The restaurant has run out of drinks.
  send(msgs.handleDishListResponse(makeAnswer(dishList.slice(0, 1))));
  expect(see().dishes).toEqual(['borsch']);
  expect(send(msgs.cartButtonPress(), msgs.addMoreCombo())).toBe('[],[]');
  send(msgs.addMore(SOUP));
  expect(send(msgs.cartButtonPress())).not.toBe('[]');
});

it('accepts a dish only with its required options', () => {
  const {send, see, getState} = open();
  send(loaded);
  const [item] = makeComboItems('ramen', [{...dishList[0]!.dishes[1]!, type: SOUP.id}]);
  expect(send(msgs.changeDish({index: 0, item: item!}))).toContain('RESTAURANTS_COMBO_OPTIONS');
  expect(see().dishes).toEqual(['borsch', 'mors']);
  const selectedOptions = [{optionGroupId: 'portion', productSku: 'ramen-120'}];
  send(msgs.changeDish({index: 0, item: {...item!, selectedOptions}}));
  expect(see()).toMatchObject({dishes: ['ramen', 'mors'], totalPrice: 620});
  // Pressing the dish again opens its options, with the earlier choice.
  expect(send(msgs.changeDish({index: 0, item: item!}))).toContain(
    JSON.stringify({selectedOptions}).slice(1, -1),
  );
  expect(getState()).toMatchObject({type: 'Ready'});
});

it('adds the combo to the cart once, or returns it to the screen that opened it', () => {
  const alone = open();
  alone.send(loaded);
  const place = vi.fn(() => alone.send(msgs.cartButtonPress()));
  expect(place()).not.toBe('[]');
  expect(place()).toBe('[]');
  // The restaurant couldn't be selected, so the next press tries again.
  alone.send(msgs.storeChosen(makeErrRes(new Error('no'))));
  expect(place()).not.toBe('[]');
  expect(alone.send(msgs.storeChosen(makeSucRes({} as never)))).toContain('makeBatchItems');
  expect(place()).toBe('[]');

  const saved = open({instanceId: 'settings', index: 2});
  saved.send(loaded);
  expect(saved.see()).toMatchObject({priceButtonText: 'Сохранить', canAddMoreCombo: false});
  expect(saved.send(msgs.cartButtonPress())).toMatch(/"saveCombo".*"index":2.*"totalPrice":300/);
});
