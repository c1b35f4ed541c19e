import type {StateProvider} from '@lmco/core-runtime';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, Header, type QuickFilterChip, QuickFiltersCarousel} from '@lmco/dsgn-sstm/views';
import {mapStoresForPresentation, type PresentedStore} from '@lmco/fmodule-store-filtered-screen';
import {
  FakeSearch,
  ListHeader,
  StoreList,
  type StoreListPhase,
  useListInset,
} from '@lmco/fmodule-store-filtered-screen/views';
import {CartPortal} from '@lmco/smodule-cart-bottom-sheet/views';
import {type BoundScreenProps, connectToRoute} from '@lmco/smodule-navigation/views';
import {SHIPPING_METHOD_CODE} from '@lmco/smodule-stores';
import {useCallback, useEffect, useMemo} from 'react';
import {View} from 'react-native';
import {getChips} from '../chips';
import {layOutPharmacies, MAX_PHARMACIES_COUNT_TO_SHOW_NORMAL_LAYOUT} from '../layout';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import {ALL, type DeliveryType, type State} from '../state';
import {t} from '../texts';
import {PharmaciesShelves} from './pharmacies-shelves';

export {t} from '../texts';

const getPhase = ({type, data}: State): StoreListPhase => {
  if (type === 'Failed') return 'failed';
  if (type === 'Loading') return 'loading';
  if (data.stores.length > 0) return 'ready';
  const hasFilters = data.selectedFilterByDeliveryType !== ALL || Object.keys(data.filterState).length > 0;
  return hasFilters ? 'nothingFound' : 'empty';
};

/** Includes the current delivery terms, so that the cards update with them. */
const selectPharmacies = (state: State, provider: StateProvider) => ({
  state,
  presented: mapStoresForPresentation(
    state.data.stores,
    provider,
    false,
    state.data.selectedFilterByDeliveryType === 'pickup',
  ),
});

const useHandlers = (dispatch: (message: Msg) => void) =>
  useMemo(
    () => ({
      goBack: () => dispatch(msgs.GO_BACK_PRESSED()),
      search: () => dispatch(msgs.NAVIGATE_TO_MULTIRETAILER_SEARCH_PRESSED()),
      reload: () => dispatch(msgs.ON_RELOAD_PRESSED()),
      refresh: () => dispatch(msgs.ON_REFRESH()),
      reset: () => dispatch(msgs.RESET_FILTERS()),
      openMap: () => dispatch(msgs.ON_MAP_PRESSED()),
      select: ({id}: PresentedStore) => dispatch(msgs.SELECT_PHARMACY_PRESSED({id})),
      see: ({id}: PresentedStore, index: number) => dispatch(msgs.VIEWABLE_ITEMS_CHANGED({id, index})),
      seeBanners: (isOnScreen: boolean) => dispatch(msgs.ADS_BANNERS_SHOWED({isOnScreen})),
      filter: ({code, value, isActive}: QuickFilterChip) =>
        dispatch(
          code === SHIPPING_METHOD_CODE
            ? msgs.SELECT_FILTER_BY_DELIVERY_TYPE_PRESSED({
                selectedFilterByDeliveryType: isActive ? ALL : (value as DeliveryType),
              })
            : msgs.CHANGE_FILTER_STATE({filter: code, value, enabling: !isActive}),
        ),
    }),
    [dispatch],
  );

/** Usually few pharmacies serve an address. */
let expectedCount = 2;

/**
 * Number of pharmacies at the last visit. The skeleton has as many, so that the products below don't move.
 */
const useExpectedCount = ({type, data}: State): number => {
  const count = data.stores.length;
  useEffect(() => {
    // In rows of three, pharmacies take about half the height.
    if (type === 'Ready' && count > 0)
      expectedCount = count > MAX_PHARMACIES_COUNT_TO_SHOW_NORMAL_LAYOUT ? Math.ceil(count / 2) : count;
  }, [type, count]);
  return expectedCount;
};

type Props = BoundScreenProps<ReturnType<typeof selectPharmacies>, Msg>;

/** Pharmacies that serve an address, and shelves of their products. */
export const PharmaciesScreen = ({state: {state, presented}, dispatch, route, instanceID}: Props) => {
  const {styles} = useStyles(stylesheet);
  const testID = route.name;
  const {data} = state;
  const handlers = useHandlers(dispatch);
  const inset = useListInset();
  const chips = useMemo(() => getChips(data), [data]);
  const items = useMemo(() => layOutPharmacies(presented), [presented]);
  const ratings = useMemo(
    () => new Map(data.storesRating.map(({storeId, rating}) => [storeId, rating])),
    [data.storesRating],
  );
  const getRating = useCallback(({id}: PresentedStore) => ratings.get(id), [ratings]);
  return (
    <View style={styles.screen} testID={testID}>
      <View style={styles.header}>
        <Header
          title={data.screenTitle || t('title')}
          onBack={handlers.goBack}
          leaveLabel={t('accessibilityLabels.goBack')}
          useTopInset
          prefixTestID={testID}
        />
      </View>
      <CartPortal />
      <StoreList
        phase={getPhase(state)}
        expectedCount={useExpectedCount(state)}
        items={items}
        header={
          <ListHeader>
            <View style={styles.top}>
              <View style={styles.search}>
                <FakeSearch label={t('findInPharmacies')} onPress={handlers.search} />
              </View>
              {/* The search field already has padding on its right, so the margin is smaller by that. */}
              <View style={[inset, styles.map, {marginLeft: MAP_GAP - inset.paddingHorizontal}]}>
                <ButtonDefault
                  title={t('onMap')}
                  accessibilityLabel={t('accessibilityLabels.goToMap')}
                  size="m"
                  buttonStyle="secondary"
                  onPress={handlers.openMap}
                  prefixTestID={`${testID}-Map`}
                />
              </View>
            </View>
            <QuickFiltersCarousel
              data={chips}
              onChange={handlers.filter}
              contentContainerStyle={inset}
              testID={`${testID}-QuickFilters`}
            />
          </ListHeader>
        }
        footer={
          <View style={styles.goods}>
            <PharmaciesShelves
              productsShelves={data.productsShelves}
              isReady={data.productsShelves !== undefined}
              loadTime={data.shelvesLoadTime}
              instanceId={instanceID}
            />
          </View>
        }
        isLoadingMore={false}
        isRefreshing={data.isRefreshing}
        getRating={getRating}
        adsBannersInstID={data.instanceIDAdsBanners ?? undefined}
        onStorePress={handlers.select}
        onStoreRender={handlers.see}
        onBannersRender={handlers.seeBanners}
        onEndReached={ignoreEndReached}
        onRefresh={handlers.refresh}
        onRenew={handlers.refresh}
        onRetry={handlers.reload}
        onResetFilters={handlers.reset}
        onMainPagePress={handlers.goBack}
        testID={testID}
      />
    </View>
  );
};

/** Gap between the search field and the map button. */
const MAP_GAP = 8;

/** One response contains all pharmacies, so there is no next page to load. */
const ignoreEndReached = () => {};

export const PharmaciesScreenConnected = connectToRoute(moduleDefinition, PharmaciesScreen, selectPharmacies);

const stylesheet = createStyleSheet(({colors, components, paddings}) => ({
  screen: {flex: 1, backgroundColor: colors.background.backgroundPrimary},
  // Has the same background as the search below it, so that both look like one card.
  header: {backgroundColor: colors.surface.surfacePrimary},
  top: {...components.row, alignItems: 'flex-end'},
  search: {flex: 1},
  map: {paddingLeft: 0},
  goods: {marginTop: paddings.x4},
}));
