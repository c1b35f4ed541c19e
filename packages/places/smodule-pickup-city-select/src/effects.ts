import {stringifyJSON} from '@lmco/core-runtime';
import {makeSetItemEffect} from '@lmco/core-storage';
import {Paths, publicHttpApi} from '@lmco/smodule-http';
import {instanceModuleId} from './ids';
import type {CitiesQuery} from './messages';
import {msgs} from './messages';
import {CitiesHttpSchema} from './server';
import type {City} from './state';

export const CURRENT_CACHE_KEY = 'selectedPickupCity';

const PER_PAGE = 40;

export const makeGetCitiesEffect = ({page = 1, query}: CitiesQuery) =>
  publicHttpApi.get({
    path: Paths.pickupCitySelect.getCities({
      withPickup: 1,
      keyword: query || undefined,
      page,
      perPage: PER_PAGE,
    }),
    schema: CitiesHttpSchema,
    replacesPrevious: true,
    invoker: {moduleId: instanceModuleId, resultMsg: msgs.RECIEVE_CITIES.type},
  });

export const setStateToCacheEffect = (value: City) =>
  makeSetItemEffect({key: CURRENT_CACHE_KEY, item: stringifyJSON(value)});
