import type {Effects} from '@lmco/core-runtime';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import type {SelectionFlags} from './ids';
import {RESTAURANTS_SELECTION_SCREEN} from './ids';

/** Opens the restaurants of a selection, which begins with what its tile knows. */
export const openRestaurantsSelection = (flags: SelectionFlags): Effects =>
  makeNavigateEffect({name: RESTAURANTS_SELECTION_SCREEN, params: {flags}});
