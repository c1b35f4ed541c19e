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

/** The focus of the screen, and the restaurant that is being opened, don't change what is drawn here. */
const drawnOf = ({isFocused: _, openingRestaurantId: __, uxFeedback: ___, ...drawn}: Data) => drawn;

const areSame = (before: ListScreenState | undefined, {state, restaurants}: ListScreenState): boolean =>
  before?.restaurants === restaurants &&
  before.state.type === state.type &&
  shallowEqual(drawnOf(before.state.data), drawnOf(state.data));

const BoundList = connectToRoute(moduleDefinition, RestaurantsList, selectorRestaurantsList, areSame);

type Params = ScreenParams<typeof RESTAURANTS_LIST>;

/**
 * If the screen is opened again without any of these, for example from a modal above it, it keeps its list.
 */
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

/** The parameters of the screen are the flags of its list. */
export const RestaurantsListScreen = ({route, navigation}: ScreenProps<Params>) => {
  const {params} = route;
  const bound = useMemo(() => ({...route, params: {flags: readFlags(params)}}), [route, params]);
  return <BoundList route={bound as never} navigation={navigation} />;
};
