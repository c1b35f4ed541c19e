import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {SearchHeader} from '@lmco/fmodule-search/views';
import type {PressHistory, PressSuggestion} from '@lmco/fmodule-search-suggestions/views';
import {CartPortal, useCartSheetHeightReaction} from '@lmco/smodule-cart-bottom-sheet/views';
import {useMemo} from 'react';
import {ScrollView, View} from 'react-native';
import {HEADER_HEIGHT} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import type {ViewState} from '../state';
import {getPlaceholder} from '../texts';
import {PopularSearches, RecentSearches} from './history';
import {RealTimeSuggestions} from './real-time-suggestions';

const makeControls = (dispatch: (message: Msg) => void) => ({
  goBack: () => dispatch(msgs.goBack()),
  change: (text: string) => dispatch(msgs.updateSearchQuery(text)),
  submit: (text: string) => dispatch(msgs.setSearchQuery(text)),
  focus: () => dispatch(msgs.handleInputFocus()),
  empty: () => dispatch(msgs.updateSearchQuery('')),
  viewSuggestions: () => dispatch(msgs.suggestionViewed()),
  pressCompletion: ((text, index) => dispatch(msgs.suggestionClicked({text, index}))) as PressSuggestion,
  pressHistory: ((text, block, index) =>
    dispatch(msgs.suggestionClicked({text, index, block}))) as PressHistory,
  remove: ({value}: {readonly value: string}) => dispatch(msgs.deleteRecentSearch(value)),
  clear: () => dispatch(msgs.deleteAllSearches()),
});

type Props = {
  readonly state: ViewState;
  readonly dispatch: (message: Msg) => void;
  readonly screenTestID?: string | undefined;
};

/** Searches for a product in all stores of a kind. */
export const ProductCentricSearchView = ({state, dispatch, screenTestID}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  const controls = useMemo(() => makeControls(dispatch), [dispatch]);
  const cartHeight = useCartSheetHeightReaction();
  const placeholder = getPlaceholder(state.storeLabel);
  return (
    <View style={styles.screen} testID={screenTestID}>
      <View style={styles.header}>
        <SearchHeader
          placeholder={placeholder}
          query={state.searchText}
          areResultsVisible={state.isSearched}
          autoFocus
          onBack={controls.goBack}
          onChange={controls.change}
          onSubmit={controls.submit}
          onFocus={controls.focus}
          onClear={controls.empty}
        />
      </View>
      <CartPortal />
      <ScrollView
        aria-label={placeholder}
        keyboardDismissMode="on-drag"
        style={styles.list}
        contentContainerStyle={{paddingBottom: theme.paddings.x8 + cartHeight}}
      >
        {state.isShowRealTimeSuggest ? (
          <RealTimeSuggestions
            suggestions={state.realTimeSuggestions}
            isNothingSuggested={state.isNothingSuggested}
            isSearched={state.isSearched}
            isShowRealTimeSkeletons={state.isShowRealTimeSkeletons}
            onPress={controls.pressCompletion}
            onSuggestionViewed={controls.viewSuggestions}
          />
        ) : null}
        {state.isSearchEmpty ? (
          <>
            <RecentSearches
              recent={state.recentSearches}
              onPress={controls.pressHistory}
              onRemove={controls.remove}
              onClear={controls.clear}
            />
            <PopularSearches popular={state.popular} onPress={controls.pressHistory} />
          </>
        ) : null}
      </ScrollView>
    </View>
  );
};

const stylesheet = createStyleSheet(({colors}, {insets}) => ({
  screen: {flex: 1, backgroundColor: colors.surface.surfacePrimary},
  header: {zIndex: 1, minHeight: HEADER_HEIGHT + insets.top},
  list: {flex: 1, marginBottom: insets.bottom},
}));
