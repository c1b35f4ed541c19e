import {createMemo, stateProvider} from '@lmco/core-runtime';
import {makeLateComponentHook, useSignal} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {FakeSearchInput} from '@lmco/dsgn-sstm/views';
import {
  EFeatureOnboarding,
  featureOnboarding,
  isOnboardingWasShowFromState,
} from '@lmco/smodule-feature-onboarding';
import {memo, useCallback} from 'react';
import {View} from 'react-native';
import {msgs} from '../messages';
import type {SearchPlace} from './measures';
import {SEARCH_PADDING} from './measures';
import {t} from './texts';
import {useHeaderData} from './use-data';

type Props = {
  readonly instanceID: string;
  readonly place: SearchPlace;
};

const isNew = createMemo(
  () =>
    !isOnboardingWasShowFromState(
      featureOnboarding.read(stateProvider),
      EFeatureOnboarding.SEARCH_MULTIRETAIL,
    ),
);
const useSearchHint = makeLateComponentHook(async () => (await import('./search-hint')).SearchHint);

/** Looks like a search field, but opens the search screen, where customers type. */
export const MultiRetailerSearch = memo(({instanceID, place}: Props) => {
  const {styles} = useStyles(stylesheet, {isOverPage: place === 'overPage'});
  const {searchLabel, dispatch} = useHeaderData(instanceID);
  const SearchHint = useSearchHint(useSignal(isNew).state);
  const open = useCallback(() => dispatch(msgs.searchInputPress()), [dispatch]);
  return (
    <View style={[styles.search, {paddingTop: SEARCH_PADDING[place]}]}>
      <View>
        <FakeSearchInput
          label={searchLabel || t('search')}
          onSearchPress={open}
          testID={place === 'overPage' ? 'StickySearch' : 'Search'}
        />
        {SearchHint && place !== 'overPage' ? <SearchHint /> : null}
      </View>
    </View>
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({
  search: {
    paddingHorizontal: paddings.x8,
    paddingBottom: paddings.x8,
    variants: {isOverPage: {true: {paddingBottom: paddings.x4}}},
  },
}));
