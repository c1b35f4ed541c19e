/*
 * Shows the options of one facet in a bottom-sheet modal, picked by the `facetKey` of the route.
 * The selector supplies facets, chosen values and the product count, and `Details` combines the
 * first two with `getFacets` before it looks up the key. The category facet gets its own picker,
 * and other facets get a checklist. A press in the picker, or on a facet of type `SELECT`,
 * dispatches a message from the products list's package. Presses on other facets dispatch
 * `selectFilters`, and the bar at the bottom then dispatches `applyFilters`.
 */
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ExtendedFilterBlockCategoryFilter, ModalContainer} from '@lmco/dsgn-sstm/views';
import {makeSelectCategoryMsg, onTopFiltersPress} from '@lmco/fmodule-products-list';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import type {Facet} from '@lmco/smodule-product-facets';
import {EFacetType} from '@lmco/smodule-product-facets';
import {useCallback, useMemo} from 'react';
import {ScrollView, View} from 'react-native';
import type {FILTERS_DETAILS_SCREEN} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import {getFacets, getNewFacets, getNewValues} from '../selection';
import type {State} from '../state';
import {t} from '../texts';
import {CATEGORY, ROOT_CATEGORY_ID} from '../top/chips';
import {t as topTexts} from '../top/texts';
import {ApplyBar, getProductCount} from './apply-bar';
import {CheckList, toListedOptions} from './check-list';

/**
 * The fields of the product count are spread in beside `facets` and `values`. `Details` gathers
 * whatever is left after those two and passes it to `ApplyBar`, so a field added here also becomes
 * a prop of the bar.
 */
export const selectorForDetailsFiltersScreen = (state: State) => ({
  facets: getNewFacets(state),
  values: getNewValues(state),
  ...getProductCount(state),
});

type Props = BoundScreenProps<
  ReturnType<typeof selectorForDetailsFiltersScreen>,
  Msg,
  ScreenParams<typeof FILTERS_DETAILS_SCREEN>
>;

type ChoiceProps = {readonly facet: Facet; readonly dispatch: Props['dispatch']};

/** Categories to choose from. A press applies one at once. */
const Categories = ({facet: {key, options}, dispatch}: ChoiceProps) => {
  const allText = topTexts('allCategories');
  // Only the first code of the list is used. An empty list leaves `code` undefined, which matches
  // no option and so selects the root category.
  const select = (_: string, [code]: readonly string[]) => {
    // Option values may be numbers while codes are strings, so both are compared as text: the
    // value 12 matches the code '12'.
    const chosen = options.find(({value}) => String(value) === code);
    // Without a match, both the id and the name fall back to "all categories". `??` keeps a value
    // of 0, which `||` would replace with the root id.
    dispatch(
      makeSelectCategoryMsg({id: Number(chosen?.value ?? ROOT_CATEGORY_ID), name: chosen?.name ?? allText}),
    );
  };
  return (
    <ExtendedFilterBlockCategoryFilter
      code={key}
      data={toListedOptions(options)}
      allText={allText}
      onValueChange={select}
    />
  );
};

const Details = ({state: {facets, values, ...productCount}, dispatch, route}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {facetKey: key} = route.params;
  // Gives `undefined` if no facet has the key of the route. The modal then still opens, with a
  // fallback title and an empty body.
  const facet = useMemo(
    () => getFacets(facets, values).find(other => other.key === key),
    [facets, values, key],
  );
  const close = useCallback(() => dispatch(msgs.goBack()), [dispatch]);
  // Also false while the facet is missing, so the apply bar is shown in that case too.
  const isSingle = facet?.type === EFacetType.SELECT;
  // The two messages differ in more than name: a single choice leaves no apply bar on the screen,
  // so its press has to be enough by itself. `isSingle` must stay among the dependencies, or a
  // facet that arrives later would keep the wrong message.
  const select = useCallback(
    (value: string | number) =>
      dispatch(isSingle ? onTopFiltersPress({key, value}) : msgs.selectFilters({key, value})),
    [dispatch, key, isSingle],
  );
  // The missing facet is ruled out first, because both kinds of list need one. The overlay and the
  // close button share `close`, which goes back without dispatching `applyFilters`.
  return (
    <ModalContainer
      onOverlayPress={close}
      isRoundedTopAndroid
      prefixTestID="FiltersDetails"
      modalHeader={{
        type: 'BottomSheetHeader',
        title: key === CATEGORY ? topTexts('chooseCategory') : (facet?.name ?? t('filters')),
        hasCloseButton: true,
        onClosePress: close,
      }}
    >
      <ScrollView style={styles.list} contentContainerStyle={styles.content}>
        {!facet ? null : key === CATEGORY ? (
          <Categories facet={facet} dispatch={dispatch} />
        ) : (
          <CheckList facet={facet} onSelect={select} />
        )}
      </ScrollView>
      {isSingle ? null : (
        <View style={styles.bar}>
          <ApplyBar
            {...productCount}
            onPress={() => dispatch(msgs.applyFilters())}
            testID="FiltersDetailsApply"
          />
        </View>
      )}
    </ModalContainer>
  );
};

export const DetailsFiltersScreen = connectToRoute(
  moduleDefinition,
  Details,
  selectorForDetailsFiltersScreen,
);

/**
 * The list takes the height of its content and shrinks to scroll when there is too little room,
 * while the bar keeps its full height below it.
 */
const stylesheet = createStyleSheet(({paddings}) => ({
  list: {flexGrow: 0, flexShrink: 1},
  content: {paddingHorizontal: paddings.x8, paddingBottom: paddings.x8},
  bar: {flexShrink: 0},
}));
