import {constants} from '@lmco/core-theme';
import type {Vertical} from './tabs';

export enum ETabType {
  STANDARD = 'standard',
}

export type AnalyticParams = {
  readonly currentScreen: string;
  readonly currentTabTitle: string;
  readonly currentTabType: ETabType;
};

export type State = {
  readonly type: 'Default';
  readonly data: {
    readonly analyticParams: AnalyticParams;
    readonly isNewFavoritesEnabled: boolean;
    readonly chosenVertical: Vertical;
    readonly chosenStoreId: number | null;
    readonly isB2bProfile: boolean;
    readonly isFocused: boolean;
    readonly tabbarHeight: number;
  };
};

type InitialData = Pick<
  State['data'],
  'isNewFavoritesEnabled' | 'chosenVertical' | 'chosenStoreId' | 'isB2bProfile'
>;

export const makeInitialState = (start: InitialData): State => ({
  type: 'Default',
  data: {
    ...start,
    analyticParams: {currentScreen: '', currentTabTitle: '', currentTabType: ETabType.STANDARD},
    isFocused: true,
    tabbarHeight: constants.tabbarHeight,
  },
});

/** Returns the same state if nothing changes, so that nothing re-renders. */
export const change = (state: State, fields: Partial<State['data']>): State =>
  (Object.keys(fields) as (keyof State['data'])[]).every(key => state.data[key] === fields[key])
    ? state
    : {...state, data: {...state.data, ...fields}};

export const setAnalyticParam = <Key extends keyof AnalyticParams>(
  state: State,
  key: Key,
  value: AnalyticParams[Key],
): State => {
  const {analyticParams} = state.data;
  return analyticParams[key] === value
    ? state
    : change(state, {analyticParams: {...analyticParams, [key]: value}});
};
