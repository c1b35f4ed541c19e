import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BottomBar, ButtonDefault, PageBlock} from '@lmco/dsgn-sstm/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {useCallback, useMemo} from 'react';
import {ScrollView, View} from 'react-native';
import type {FILTER_CHECKLIST} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import {getFacets, getNewFacets} from '../selection';
import type {State} from '../state';
import {t} from '../texts';
import {CheckList} from './check-list';
import {FilterScreenHeader} from './filter-screen-header';

export const selectorForCheckListFiltersScreen = (state: State) => ({
  facets: getNewFacets(state),
  values: state.selectedCheckListFilters,
});

type Props = BoundScreenProps<
  ReturnType<typeof selectorForCheckListFiltersScreen>,
  Msg,
  ScreenParams<typeof FILTER_CHECKLIST>
>;

const Options = ({state: {facets, values}, dispatch, route}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {facetKey: key} = route.params;
  const facet = useMemo(
    () => getFacets(facets, values).find(other => other.key === key),
    [facets, values, key],
  );
  const select = useCallback(
    (value: string | number) => dispatch(msgs.selectFiltersFromCheckList({key, value})),
    [dispatch, key],
  );
  return (
    <View style={styles.screen} testID="FilterChecklistScreen">
      <FilterScreenHeader
        title={facet?.name ?? t('filters')}
        isNestedScreen
        onClose={() => dispatch(msgs.goBackFromCheckList())}
        onReset={facet?.isActive ? () => dispatch(msgs.resetSelectedFiltersForCheckList()) : undefined}
        testID="FilterChecklistTop"
      />
      <ScrollView style={styles.list} contentContainerStyle={styles.content}>
        <PageBlock>{facet ? <CheckList facet={facet} onSelect={select} /> : null}</PageBlock>
      </ScrollView>
      <BottomBar>
        <View style={styles.button}>
          <ButtonDefault
            size="xl"
            title={t('apply')}
            onPress={() => dispatch(msgs.applyFiltersForCheckList())}
            prefixTestID="FilterChecklistApply"
          />
        </View>
      </BottomBar>
    </View>
  );
};

export const CheckListFiltersScreen = connectToRoute(
  moduleDefinition,
  Options,
  selectorForCheckListFiltersScreen,
);

const stylesheet = createStyleSheet(({paddings, colors}) => ({
  screen: {flex: 1, backgroundColor: colors.background.backgroundPrimary},
  list: {flex: 1},
  content: {paddingVertical: paddings.x4},
  button: {flex: 1},
}));
