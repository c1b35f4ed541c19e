/*
 * Shows all facets on a full screen, with a header above and an apply bar below. `Filters` merges
 * the facets and chosen values from the selector through `getFacets`, and `ExtendedFilters` draws
 * the result. Presses go out as messages and come back as new state, so nothing is stored in the
 * components. Choices are collected with `selectFilters`, and `applyFilters` is dispatched only by
 * the button of the bar.
 */
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import type {Facet} from '@lmco/smodule-product-facets';
import {useCallback, useEffect, useMemo} from 'react';
import {ScrollView, View} from 'react-native';
import type {FILTERS_SCREEN} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import {getFacets, getNewFacets, getNewValues} from '../selection';
import type {State} from '../state';
import {t} from '../texts';
import type {ProductCount} from './apply-bar';
import {ApplyBar, getProductCount} from './apply-bar';
import {FacetFilters} from './facet-filters';
import {FilterScreenHeader} from './filter-screen-header';

export {t} from '../texts';

type ExtendedFiltersProps = {
  readonly facets: readonly Facet[];
  readonly productCount: ProductCount;
  readonly dispatch: (message: Msg) => void;
};

/** All facets, and a button that shows the matching products. */
export const ExtendedFilters = ({facets, productCount, dispatch}: ExtendedFiltersProps) => {
  const {styles} = useStyles(stylesheet);
  // The name is dropped, since key and value are enough for the message. The stable callback
  // matters: a new function on each render would defeat the `memo` of the filter blocks.
  const change = useCallback(
    (key: string, _name: string, value?: string | number) => dispatch(msgs.selectFilters({key, value})),
    [dispatch],
  );
  // Only the key is sent, so the receiver has to find the facet by it.
  const showMore = useCallback((key: string) => dispatch(msgs.goToChecklistFiltersScreen({key})), [dispatch]);
  // There is no wrapping view, so the parent must be a column with a bounded height. The facets
  // then fill the space and scroll, and the bar stays in place below them.
  return (
    <>
      <ScrollView style={styles.facets} contentContainerStyle={styles.content} testID="FiltersScreen-Facets">
        <FacetFilters facets={facets} onChange={change} onShowMorePress={showMore} />
      </ScrollView>
      <ApplyBar {...productCount} onPress={() => dispatch(msgs.applyFilters())} testID="FiltersScreenApply" />
    </>
  );
};

export const selectorForFilterScreen = (state: State) => ({
  facets: getNewFacets(state),
  values: getNewValues(state),
  ...getProductCount(state),
});

type Props = BoundScreenProps<
  ReturnType<typeof selectorForFilterScreen>,
  Msg,
  ScreenParams<typeof FILTERS_SCREEN>
>;

/**
 * The rest pattern collects the fields that `getProductCount` spread into the state, so that they
 * travel on as one object.
 */
const Filters = ({state: {facets: data, values, ...productCount}, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  // Keeps the same facet objects while neither input changes, which lets the memoized blocks skip
  // rendering.
  const facets = useMemo(() => getFacets(data, values), [data, values]);
  // Runs after the first render, and again only if `dispatch` changes. The arrow hands the result
  // of `dispatch` to React, which accepts only `undefined` or a cleanup function here.
  useEffect(() => dispatch(msgs.startFiltersOpenFeedback()), [dispatch]);
  // Counts keys, not their contents: `{}` hides the reset button, and a key with an empty list
  // would still show it. Whoever clears a filter therefore has to remove its key.
  const isAnyChosen = Object.keys(values).length > 0;
  return (
    <View style={styles.screen} testID="FiltersScreen">
      <FilterScreenHeader
        title={t('filters')}
        onClose={() => dispatch(msgs.goBack())}
        onReset={isAnyChosen ? () => dispatch(msgs.resetSelectedFilters({})) : undefined}
        testID="FiltersScreenTop"
      />
      <ExtendedFilters facets={facets} productCount={productCount} dispatch={dispatch} />
    </View>
  );
};

export const FiltersScreen = connectToRoute(moduleDefinition, Filters, selectorForFilterScreen);

/**
 * `flex: 1` on both the screen and the facets gives the scroll view a bounded height. Without it
 * the list could push the bar off the screen.
 */
const stylesheet = createStyleSheet(({paddings, colors}) => ({
  screen: {flex: 1, backgroundColor: colors.background.backgroundPrimary},
  facets: {flex: 1},
  content: {gap: paddings.x4, paddingVertical: paddings.x4},
}));
