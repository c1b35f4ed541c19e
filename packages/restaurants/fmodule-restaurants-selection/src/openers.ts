import type {Effects} from '@lmco/core-runtime';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import type {SelectionFlags} from './ids';
import {RESTAURANTS_SELECTION_SCREEN} from './ids';

/** Opens the restaurants of a selection. The screen starts with the data of the pressed tile. */
export const openRestaurantsSelection = (flags: SelectionFlags): Effects =>
  makeNavigateEffect({name: RESTAURANTS_SELECTION_SCREEN, params: {flags}});
