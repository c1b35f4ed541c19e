/*
 * Puts the given flags under params.flags and returns an effect that leads to
 * PRODUCT_CENTRIC_SEARCH_SCREEN.
 */
import type {Effects} from '@lmco/core-runtime';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import type {ProductCentricSearchFlags} from './ids';
import {PRODUCT_CENTRIC_SEARCH_SCREEN} from './ids';

export const openProductCentricSearch = (flags: ProductCentricSearchFlags): Effects =>
  makeNavigateEffect({name: PRODUCT_CENTRIC_SEARCH_SCREEN, params: {flags}});
