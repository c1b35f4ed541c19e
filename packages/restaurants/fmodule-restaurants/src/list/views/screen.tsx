import {shallowEqual} from '@lmco/core-utils';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {useMemo} from 'react';
import type {RESTAURANTS_LIST, RestaurantsListFlags} from '../../ids';
import {moduleDefinition} from '../module';
import type {ListScreenState} from '../selectors';
import {selectorRestaurantsList} from '../selectors';
import type {Data} from '../state';
import {RestaurantsList} from './restaurants-list';

export {t} from '../texts';

/** Which page is in front, and which one comes next, changes nothing on this one. */
const drawnOf = ({isFocused: _, openingRestaurantId: __, uxFeedback: ___, ...drawn}: Data) => drawn;

const areSame = (before: ListScreenState | undefined, {state, restaurants}: ListScreenState): boolean =>
  before?.restaurants === restaurants &&
  before.state.type === state.type &&
  shallowEqual(drawnOf(before.state.data), drawnOf(state.data));

const BoundList = connectToRoute(moduleDefinition, RestaurantsList, selectorRestaurantsList, areSame);

type Params = ScreenParams<typeof RESTAURANTS_LIST>;

/** Opened again without any of these, as from a modal above it, the screen keeps the list that it has. */
const readFlags = (params: Params | undefined): RestaurantsListFlags | undefined => {
  const {
    perPage,
    selectionId,
    labelUuids,
    source,
    sourceForAnalytics = source,
  } = (params ?? {}) as {
    readonly source?: string;
  } & RestaurantsListFlags;
  const flags = {perPage, selectionId, labelUuids, sourceForAnalytics};
  return Object.values(flags).every(value => value === undefined) ? undefined : flags;
};

/** Its parameters are what its list begins with. */
export const RestaurantsListScreen = ({route, navigation}: ScreenProps<Params>) => {
  const {params} = route;
  const bound = useMemo(() => ({...route, params: {flags: readFlags(params)}}), [route, params]);
  return <BoundList route={bound as never} navigation={navigation} />;
};
