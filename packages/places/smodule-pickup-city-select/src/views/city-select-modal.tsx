import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BlockNotice} from '@lmco/dsgn-sstm/views';
import {useKeyboardHeight} from '@lmco/effects-device/views';
import {SEARCH_KEYBOARD_DISMISS_MODE} from '@lmco/utils-views/views';
import {useCallback, useEffect, useMemo, useState} from 'react';
import {FlatList, View} from 'react-native';
import type {Msg} from '../messages';
import {makeGetCities, makeUpdatePickupSelectedCityMsg} from '../messages';
import {moduleDefinition} from '../module';
import type {City, State} from '../state';
import {nearestCityEntity} from '../state';
import {Header} from './header';
import {ListEmptyComponent} from './list-empty';
import {SelectCityLine} from './select-city-line';
import {SelectCitySkeleton} from './select-city-skeleton';
import {useTrackCityChangeSearchResultViewed} from './use-track-results';

export {t} from '../texts';

const DEBOUNCE_MS = 300;

const keyOf = ({id}: City) => id;

export const PickupCitySelectModal = ({state, dispatch}: BoundProps<State, Msg>) => {
  const {styles} = useStyles(stylesheet);
  const [keyword, setKeyword] = useState('');
  const keyboardHeight = useKeyboardHeight();
  useTrackCityChangeSearchResultViewed(state, dispatch);

  useEffect(() => {
    const search = () => dispatch(makeGetCities({page: 1, query: keyword}));
    if (keyword === '') {
      search();
      return undefined;
    }
    const timer = setTimeout(search, DEBOUNCE_MS);
    return () => clearTimeout(timer);
  }, [keyword, dispatch]);

  const {cities, selectedPickupCity, isLoading, hasFailed, query, shownQuery} = state.data;
  // "Near the address" isn't a city, so search results don't contain it.
  const shown = useMemo(
    () => (shownQuery === '' && cities.meta ? [nearestCityEntity, ...cities.data] : cities.data),
    [cities, shownQuery],
  );
  const select = useCallback((city: City) => dispatch(makeUpdatePickupSelectedCityMsg(city)), [dispatch]);
  const loadMore = () => {
    const nextPage = cities.meta?.nextPage;
    if (nextPage) dispatch(makeGetCities({page: nextPage, query}));
  };
  const retry = () =>
    dispatch(makeGetCities({page: shown.length > 0 ? cities.meta?.nextPage || 1 : 1, query: keyword}));
  const renderEmpty = () => {
    if (hasFailed) return <BlockNotice onPress={retry} />;
    if (isLoading || !cities.meta) return <SelectCitySkeleton />;
    return <ListEmptyComponent keyboardHeight={keyboardHeight} testID="PickupCitySelect" />;
  };
  return (
    <View style={styles.screen}>
      <Header dispatch={dispatch} setKeyword={setKeyword} />
      <FlatList
        data={shown}
        keyExtractor={keyOf}
        renderItem={({item, index}) => (
          <SelectCityLine
            city={item}
            index={index}
            isChecked={item.id === selectedPickupCity.id}
            onSelectCity={select}
          />
        )}
        ListEmptyComponent={renderEmpty()}
        // After a failure, reaching the end of the list would repeat the request forever.
        onEndReached={hasFailed ? undefined : loadMore}
        ListFooterComponent={hasFailed && shown.length > 0 ? <BlockNotice onPress={retry} /> : null}
        keyboardDismissMode={SEARCH_KEYBOARD_DISMISS_MODE}
        contentContainerStyle={styles.list}
        role="radiogroup"
        testID="PickupCitySelect-List"
      />
    </View>
  );
};

export const PickupCitySelectModalConnected = connect(moduleDefinition, PickupCitySelectModal);

const stylesheet = createStyleSheet(({colors, paddings}, {insets}) => ({
  screen: {flex: 1, backgroundColor: colors.surface.surfacePrimary},
  list: {flexGrow: 1, paddingTop: paddings.x4, paddingBottom: paddings.x8 + insets.bottom},
}));
