import type {ScreenParams} from '@lmco/smodule-navigation';
import type {BoundScreenProps, ScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {useEffect, useState} from 'react';
import type {MultiRetailSearchParams} from '../ids';
import type {Msg} from '../messages';
import {moduleDefinition} from '../module';
import type {StateType} from '../state';
import {t} from '../texts';
import {MultiSearchView} from './multi-search-view';

export {t} from '../texts';

type Params = {readonly flags: MultiRetailSearchParams; readonly initialSearch: string | undefined};

/** Returns the same placeholder as the search field that has opened this screen. */
const getPlaceholder = ({storesCategory}: MultiRetailSearchParams): string => {
  if (storesCategory === 'pharmacy') return t('findInPharmacies');
  return t(storesCategory ? 'findInPromo' : 'findEverywhere');
};

const MultiRetailSearchScreen = (props: BoundScreenProps<StateType, Msg, Params>) => {
  const {state, dispatch, route, navigation} = props;
  const {flags, initialSearch} = route.params;
  const {currentQuery} = state.data;
  // Keeps the last query in the route, and so in the browser's address.
  useEffect(() => {
    if (currentQuery && currentQuery !== initialSearch) navigation.setParams({initialSearch: currentQuery});
  }, [currentQuery, initialSearch, navigation]);
  return (
    <MultiSearchView
      state={state}
      dispatch={dispatch}
      placeholder={getPlaceholder(flags)}
      isPartialSearch={Boolean(flags.storesCategory)}
      testID="MultiRetailSearch"
    />
  );
};

const Bound = connectToRoute(moduleDefinition, MultiRetailSearchScreen);

/** The search in all stores. Each visit has its own instance, which starts with the route's parameters. */
export const SearchScreenCompatWrapper = ({
  route,
  navigation,
}: ScreenProps<ScreenParams<'MultiRetailSearch'>>) => {
  const [flags] = useState((): MultiRetailSearchParams => {
    const {shipAddress, storeId, vertical, storesCategory, shippingMethod, initialSearch} =
      route.params ?? {};
    return {shipAddress, storeId, vertical, storesCategory, shippingMethod, initialSearch};
  });
  const params = {flags, initialSearch: route.params?.initialSearch};
  return <Bound navigation={navigation} route={{...route, params}} />;
};
