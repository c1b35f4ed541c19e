import type {Effects, Env} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import {RESTAURANTS_COMBO_CUSTOMIZATION, RESTAURANTS_COMBO_SETTINGS} from '../ids';
import {copyCombo, makeCombo, makeComboItems} from './items';
import type {BusinessLunch, Combo} from './records';

/** Creates this number of equal combos. */
export const makeCombos = (
  {storeId, dishSet}: BusinessLunch,
  amount: number,
  {randomUuid}: Pick<Env, 'randomUuid'>,
): readonly Combo[] => {
  if (!dishSet) return [];
  const first = makeCombo(storeId, makeComboItems(`${randomUuid}-0`, dishSet.dishes));
  return Array.from({length: amount}, (_, index) =>
    index === 0 ? first : copyCombo(`${randomUuid}-${index}`, first),
  );
};

/** Opens the screen where the customer changes a combo. Several combos open as a list first. */
export const openComboEditor = (
  lunch: BusinessLunch,
  amount: number,
  env: Pick<Env, 'randomUuid'>,
): Effects => {
  const combos = makeCombos(lunch, amount, env);
  const [combo] = combos;
  if (!combo) return none();
  const {storeId, retailerName} = lunch;
  return combos.length === 1
    ? makeNavigateEffect({
        name: RESTAURANTS_COMBO_CUSTOMIZATION,
        params: {flags: {storeId, retailerName, items: combo.items}},
      })
    : makeNavigateEffect({
        name: RESTAURANTS_COMBO_SETTINGS,
        params: {flags: {storeId, retailerName, combos}},
      });
};
