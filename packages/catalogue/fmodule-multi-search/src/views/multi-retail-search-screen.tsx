import type {ScreenParams} from '@lmco/smodule-navigation';
import type {BoundScreenProps, ScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {useState} from 'react';
import type {MultiRetailSearchParams} from '../ids';
import type {Msg} from '../messages';
import {moduleDefinition} from '../module';
import type {StateType} from '../state';
import {t} from '../texts';
import {MultiSearchView} from './multi-search-view';

export {t} from '../texts';

type BoundProps = BoundScreenProps<StateType, Msg, {readonly flags: MultiRetailSearchParams}>;

/** Says where it looks, as the field did that led here. */
const getPlaceholder = ({storesCategory}: MultiRetailSearchParams): string => {
  if (storesCategory === 'pharmacy') return t('findInPharmacies');
  return t(storesCategory ? 'findInPromo' : 'findEverywhere');
};

const MultiRetailSearchScreen = ({state, dispatch, route}: BoundProps) => (
  <MultiSearchView
    state={state}
    dispatch={dispatch}
    placeholder={getPlaceholder(route.params.flags)}
    isNarrow={Boolean(route.params.flags.storesCategory)}
    testID="MultiRetailSearch"
  />
);

const Bound = connectToRoute(moduleDefinition, MultiRetailSearchScreen);

/** The search in all shops. Each visit has an instance of its own, which begins with the route's parameters. */
export const SearchScreenCompatWrapper = ({
  route,
  navigation,
}: ScreenProps<ScreenParams<'MultiRetailSearch'>>) => {
  const [flags] = useState((): MultiRetailSearchParams => {
    const {shipAddress, storeId, vertical, storesCategory, shippingMethod, initialSearch} =
      route.params ?? {};
    return {shipAddress, storeId, vertical, storesCategory, shippingMethod, initialSearch};
  });
  return <Bound navigation={navigation} route={{...route, params: {flags}}} />;
};
