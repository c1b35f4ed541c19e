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
const omitUndrawnData = ({isFocused: _, openingRestaurantId: __, uxFeedback: ___, ...drawn}: Data) => drawn;

const areDrawnAlike = (before: ListScreenState | undefined, {state, restaurants}: ListScreenState): boolean =>
  before?.restaurants === restaurants &&
  before.state.type === state.type &&
  shallowEqual(omitUndrawnData(before.state.data), omitUndrawnData(state.data));

const ConnectedList = connectToRoute(
  moduleDefinition,
  RestaurantsList,
  selectorRestaurantsList,
  areDrawnAlike,
);

type Params = ScreenParams<typeof RESTAURANTS_LIST>;

/**
 * If the screen is opened again without any of these, for example from a modal above it, it keeps its list.
 */
const getFlags = (params: Params | undefined): RestaurantsListFlags | undefined => {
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
  const routeWithFlags = useMemo(() => ({...route, params: {flags: getFlags(params)}}), [route, params]);
  return <ConnectedList route={routeWithFlags as never} navigation={navigation} />;
};
