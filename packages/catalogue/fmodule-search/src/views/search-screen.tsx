import type {ScreenParams} from '@lmco/smodule-navigation';
import type {BoundScreenProps, ScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {useState} from 'react';
import type {SearchParams} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {StateType} from '../state';
import {LockedSearchHeader} from './locked-header';
import {SearchView} from './search-view';

export {t} from '../texts';

type BoundProps = BoundScreenProps<StateType, Msg, {readonly flags: SearchParams}>;

/** In the colours of the retailer. */
const LockedSearchScreen = ({state, dispatch}: BoundProps) => (
  <SearchView
    state={state}
    dispatch={dispatch}
    brand={<LockedSearchHeader data={state.data} onGoToRetailer={() => dispatch(msgs.tapGoToRetailer())} />}
  />
);

const Bound = connectToRoute(moduleDefinition, SearchView);
const BoundLocked = connectToRoute(moduleDefinition, LockedSearchScreen as never) as typeof Bound;

/** The search in one store. */
export const SearchScreen = ({route, navigation}: ScreenProps<ScreenParams<'SearchScreen'>>) => {
  const [flags] = useState(route.params);
  const Screen = flags?.isShowLockedSearchScreen ? BoundLocked : Bound;
  return <Screen navigation={navigation} route={{...route, params: {flags}}} />;
};
