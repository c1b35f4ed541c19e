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
  /** Hears of the present city at once: it may have been read from the device since the subscriber looked. */
  readonly wantsPresent?: boolean;
};

export type State = {
  readonly type: 'READY';
  readonly data: {
    readonly selectedPickupCity: City;
    readonly cities: Cities;
    readonly query: string;
    /** What the shown cities were found by: the answer for a newer text may still be on its way. */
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
