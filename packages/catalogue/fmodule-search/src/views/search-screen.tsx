import type {ScreenParams} from '@lmco/smodule-navigation';
import type {BoundScreenProps, ScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {useEffect, useState} from 'react';
import type {SearchParams} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {StateType} from '../state';
import {LockedSearchHeader} from './locked-header';
import {SearchView} from './search-view';

export {t} from '../texts';

type Params = {readonly flags: SearchParams; readonly query?: string | undefined};

const BoundView = ({state, dispatch, route, navigation}: BoundScreenProps<StateType, Msg, Params>) => {
  const {flags, query} = route.params;
  const {currentQuery} = state.data;
  // Keeps the last query in the route, and so in the browser's address.
  useEffect(() => {
    if (currentQuery && currentQuery !== query) navigation.setParams({query: currentQuery});
  }, [currentQuery, query, navigation]);
  return (
    <SearchView
      state={state}
      dispatch={dispatch}
      brand={
        // Header in the colours of the retailer.
        flags?.isShowLockedSearchScreen ? (
          <LockedSearchHeader data={state.data} onGoToRetailer={() => dispatch(msgs.tapGoToRetailer())} />
        ) : undefined
      }
    />
  );
};

const Bound = connectToRoute(moduleDefinition, BoundView);

/** The search in one store. */
export const SearchScreen = ({route, navigation}: ScreenProps<ScreenParams<'SearchScreen'>>) => {
  const [flags] = useState(route.params);
  const params = {flags, query: route.params?.query};
  return <Bound navigation={navigation} route={{...route, params}} />;
};
