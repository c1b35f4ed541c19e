import type {AnswerType} from '@lmco/core-runtime';
import type {Meta} from '@lmco/core-utils';
import {t} from './texts';

export type City = {readonly id: string; readonly name: string};

/** Stands for the stores near the delivery address. */
export const NEAREST_CITY_ID = '-1';
export const nearestCityEntity: City = {id: NEAREST_CITY_ID, name: t('nearestShops')};

export type Cities = {readonly data: readonly City[]; readonly meta?: Meta};

export type CitySubscriber = {
  readonly moduleId: string;
  readonly resultMsg: AnswerType<City>;
  /**
   * Whether to send the current city at once, because it may have been read from the device since the
   * subscriber looked.
   */
  readonly needsCurrentCity?: boolean;
};

export type State = {
  readonly type: 'READY';
  readonly data: {
    readonly selectedPickupCity: City;
    readonly cities: Cities;
    readonly query: string;
    /** The text that the visible cities belong to. The response for a newer text may still be loading. */
    readonly shownQuery: string;
    readonly subscriptions: readonly CitySubscriber[];
    readonly isLoading: boolean;
    readonly hasFailed: boolean;
  };
};

export const initialState: State = {
  type: 'READY',
  data: {
    selectedPickupCity: nearestCityEntity,
    cities: {data: []},
    query: '',
    shownQuery: '',
    subscriptions: [],
    isLoading: false,
    hasFailed: false,
  },
};
