import {useSharedValue} from '@lmco/core-animation/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {isStoreCategoryCodeAvailableForMultiretailerSearch} from '@lmco/fmodule-multi-search';
import {type ReactNode, useCallback, useEffect, useRef} from 'react';
import {
  FlatList,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  View,
  type ViewabilityConfig,
} from 'react-native';
import type {Msg} from '../messages';
import {
  cityChangeStarted,
  makeNavigateToMap,
  makeRetailersListViewableItemsChangedMsg,
  multiRetailSearchPressed,
  startLoading,
} from '../messages';
import type {ListItem, State} from '../state';
import {AlcoBannerNotification} from './alco-banner-notification';
import {CategoryChips} from './category-chips';
import {keyExtractor} from './constants';
import {ListEmptyComponent, useListEmptyComponent} from './empty-states';
import {PickUpFlatListHeader} from './list-header';
import {MultiretailerSearchInput} from './multiretailer-search-input';
import {useRenderItem} from './use-render-row';

const VIEWABILITY: ViewabilityConfig = {itemVisiblePercentThreshold: 50, minimumViewTime: 250};
const NO_ITEMS: readonly never[] = [];

type Props = {
  readonly state: State;
  readonly dispatch: (message: Msg) => void;
  readonly screenTestID: string;
  /** Content at the top of the header. */
  readonly header?: ReactNode;
};

/** The list of retailers with pickup, with the city and filters. */
export const PickupList = ({state, dispatch, screenTestID, header}: Props) => {
  const {type, data} = state;
  const {styles} = useStyles(stylesheet, {hasFailed: type === 'Error'});
  const {flags, isLoading, selectedPickupCity, labels, activeLabelCode} = data;
  const categoryCode = activeLabelCode ?? flags.categoryFilter?.code ?? flags.categoryFilterCode;

  useEffect(() => dispatch(startLoading()), [dispatch]);

  const scrollY = useSharedValue(0);
  const followScroll = useCallback(
    ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
      scrollY.value = nativeEvent.contentOffset.y;
    },
    [scrollY],
  );
  const renderItem = useRenderItem({shippingMethod: 'pickup', screenTestID, scrollY, dispatch});
  const NothingFound = useListEmptyComponent({isInitialLoading: isLoading, dispatch});
  const onViewable = useRef((viewed: {readonly viewableItems: readonly {readonly index?: number | null}[]}) =>
    dispatch(
      makeRetailersListViewableItemsChangedMsg({
        viewableItems: viewed.viewableItems.map(({index}) => ({index})),
      }),
    ),
  );
  const changeCity = useCallback(() => dispatch(cityChangeStarted()), [dispatch]);
  const goToMap = useCallback(() => dispatch(makeNavigateToMap()), [dispatch]);
  const search = useCallback(() => dispatch(multiRetailSearchPressed({})), [dispatch]);

  const hasSearch = !categoryCode || isStoreCategoryCodeAvailableForMultiretailerSearch(categoryCode);
  // While loading, hide the retailers of the previous city or category.
  const items = isLoading || type === 'Error' ? NO_ITEMS : data.retailerGroups;
  // An ad below all retailers isn't part of their island.
  const lastIndex = items.map(({type}) => type).lastIndexOf('RetailerGroup');
  const renderRow = useCallback(
    ({item, index}: {readonly item: ListItem; readonly index: number}) => (
      <View
        style={[
          index <= lastIndex && styles.row,
          index === 0 && styles.first,
          index === lastIndex && styles.last,
        ]}
      >
        {index === 0 ? <AlcoBannerNotification categoryFilterCode={categoryCode} /> : null}
        {renderItem({item})}
      </View>
    ),
    [renderItem, lastIndex, categoryCode, styles],
  );
  return (
    <View style={styles.screen}>
      <View style={styles.top}>
        {header}
        {hasSearch && (
          <View style={styles.inset}>
            <MultiretailerSearchInput
              onPress={search}
              labelCode={categoryCode}
              isLoading={type === 'Initial'}
            />
          </View>
        )}
        <PickUpFlatListHeader
          selectedPickupCity={selectedPickupCity}
          onCityChange={changeCity}
          onGoToMap={goToMap}
          prefixTestID={screenTestID}
        />
        <CategoryChips labels={labels} activeCode={activeLabelCode} dispatch={dispatch} />
      </View>
      <FlatList
        data={items}
        keyExtractor={keyExtractor}
        renderItem={renderRow}
        ListHeaderComponent={
          items.length === 0 ? <AlcoBannerNotification categoryFilterCode={categoryCode} /> : null
        }
        ListEmptyComponent={
          type === 'Error' ? (
            <ListEmptyComponent isLoading={isLoading} dispatch={dispatch} />
          ) : (
            <NothingFound />
          )
        }
        onViewableItemsChanged={onViewable.current}
        viewabilityConfig={VIEWABILITY}
        onScroll={followScroll}
        scrollEventThrottle={16}
        contentContainerStyle={styles.list}
        testID={`${screenTestID}-List`}
      />
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, components, paddings, roundings}, {insets}) => ({
  screen: {
    flex: 1,
    backgroundColor: colors.background.backgroundPrimary,
    // The same background as the full-screen error message.
    variants: {hasFailed: {true: {backgroundColor: colors.surface.surfaceSolidSecondary}}},
  },
  top: {
    paddingBottom: paddings.x6,
    borderBottomLeftRadius: roundings.x10,
    borderBottomRightRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  inset: {paddingTop: paddings.x6, paddingHorizontal: paddings.x8},
  // Leaves room for the cart button, so that it never covers the last store.
  list: {flexGrow: 1, paddingTop: paddings.x4, paddingBottom: 72 + insets.bottom},
  // The rows draw the island themselves. Phones don't scroll to the margin of the whole content.
  first: {
    ...components.hidden,
    paddingTop: paddings.x4,
    borderTopLeftRadius: roundings.x10,
    borderTopRightRadius: roundings.x10,
  },
  row: {backgroundColor: colors.surface.surfacePrimary},
  last: {
    ...components.hidden,
    paddingBottom: paddings.x4,
    borderBottomLeftRadius: roundings.x10,
    borderBottomRightRadius: roundings.x10,
  },
}));
