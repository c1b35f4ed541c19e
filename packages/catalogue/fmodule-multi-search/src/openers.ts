import type {Effects} from '@lmco/core-runtime';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import {EMultiRetailSearchScreens, type MultiRetailSearchParams} from './ids';

/** Opens the search of all shops that deliver to the address. */
export const openMultiSearch = (params: MultiRetailSearchParams): Effects =>
  makeNavigateEffect({name: EMultiRetailSearchScreens.MULTI_RETAIL_SEARCH, params});
