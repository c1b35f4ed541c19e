import {useSharedValue} from '@lmco/core-animation/views';
import {connect} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {NativeRefreshControl, ToTopButton} from '@lmco/dsgn-sstm/views';
import {useScreenNameAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import {AdsModule, AdsShelfCarousel} from '@lmco/fmodule-ads/views';
import {DeliveryTermsBar} from '@lmco/fmodule-store-conditions/views';
import {useBarUnderCartButton, useCartSheetHeightReaction} from '@lmco/smodule-cart-bottom-sheet/views';
import {EScreens} from '@lmco/smodule-navigation';
import {useCoveringHeader, useDisposeModuleOnUnmountEffect} from '@lmco/utils-views/views';
import type {ReactNode} from 'react';
import {useCallback, useEffect, useMemo, useState} from 'react';
import type {ListRenderItem, NativeScrollEvent, NativeSyntheticEvent} from 'react-native';
import {FlatList, useWindowDimensions, View} from 'react-native';
import type {Flags} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import {addAds, countFirstRows, getOffsets, getRowHeight, PRODUCTS_TAXONS_HEIGHT} from '../rows';
import type {ListItem, State, Taxon} from '../state';
import {t} from '../texts';
import {HeaderFocus} from './header-focus';
import {type CardActions, ProductsRow, SectionHeaderItem} from './rows';
import {ActiveTaxon, TaxonsBar} from './taxons-bar';
import {useSections} from './use-sections';

/** Scroll offset from which the "scroll to top" button is shown. */
const TO_TOP_MIN_OFFSET = 1200;

type ToTopProps = {readonly barHeight: number; readonly onPress: () => void};

/** Reads the height of the cart button itself, so that a change of it doesn't re-render the list. */
const ToTop = ({barHeight, onPress}: ToTopProps) => {
  const {styles} = useStyles(stylesheet);
  const cartHeight = useCartSheetHeightReaction();
  return (
    <View style={[styles.toTop, {marginBottom: barHeight + cartHeight}]}>
      <ToTopButton onPress={onPress} />
    </View>
  );
};

/**
 * Leaves out running instances and seen products: they change during scrolling, and must not cause a
 * re-render.
 */
const selector = ({store, taxons, listData, isAgeConfirmed, target, dcsInstanceId, ads, shelf}: State) => ({
  store,
  taxons,
  listData,
  isAgeConfirmed,
  target,
  dcsInstanceId,
  ads,
  shelf,
});

type Props = {
  readonly state: ReturnType<typeof selector>;
  readonly dispatch: (message: Msg) => void;
  /** Content above the categories: the delivery method and the entry points. */
  readonly top?: ReactNode;
  /** Minimum height of `top`, used before it is drawn to find how many rows are visible at first. */
  readonly topHeight?: number;
  readonly onRefresh?: () => void;
  readonly flags: Flags;
};

const keyOf = (item: ListItem, index: number): string =>
  item.type === 'item' ? item.data.itemId : `${item.type}-${index}`;

/** Shows all products of a store in one list, with a category bar that stays visible. */
const FlatScreen = ({state, dispatch, top, topHeight: leastHeight = 0, onRefresh, flags}: Props) => {
  const {styles} = useStyles(stylesheet);
  const firstRows = countFirstRows(useWindowDimensions().height, leastHeight);
  const {store, taxons, ads, shelf, isAgeConfirmed, target} = state;
  const listData = useMemo(() => addAds(state.listData, {ads, shelf}), [state.listData, ads, shelf]);
  const scrollY = useSharedValue(0);
  useScreenNameAnnounce(t('accessibility.screenName', {name: store.retailer.name}));
  const {store: shownStore, departments} = flags;
  useEffect(
    () => dispatch(msgs.prepareScreenDataComplete({store: shownStore, departments})),
    [shownStore, departments, dispatch],
  );
  const offsets = useMemo(() => getOffsets(listData), [listData]);
  const [topHeight, setTopHeight] = useState(0);
  const [isBarAbove, setBarAbove] = useState(false);
  useCoveringHeader(isBarAbove);
  const [isFar, setFar] = useState(false);
  const [etaHeight, setEtaHeight] = useState(0);
  const {list, active, headers, goTo, viewabilityPairs} = useSections({
    rows: listData,
    offsets,
    topHeight,
    coveredHeight: PRODUCTS_TAXONS_HEIGHT,
    onReached: index => {
      const taxon = taxons[index];
      if (taxon) dispatch(msgs.categoryViewed({id: taxon.id, sourceType: 'scroll'}));
    },
    onViewed: viewed => dispatch(msgs.viewableItemsChanged(viewed)),
  });

  useEffect(() => {
    if (target) goTo(target.index);
  }, [target, goTo]);

  const pressTaxon = useCallback(
    (index: number, {id}: Taxon) => {
      goTo(index);
      dispatch(msgs.categoryViewed({id, sourceType: 'tap'}));
    },
    [goTo, dispatch],
  );
  const openMenu = useCallback(() => dispatch(msgs.openTaxonsModal({})), [dispatch]);

  const onScroll = ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
    const {y} = nativeEvent.contentOffset;
    scrollY.set(y);
    setBarAbove(topHeight > 0 && y > topHeight);
    setFar(y > TO_TOP_MIN_OFFSET);
  };

  const actions = useMemo(
    (): CardActions => ({
      onPress: product => dispatch(msgs.cardPressed(product)),
      onPlusPress: product => dispatch(msgs.addToCart(product)),
      onMinusPress: product => dispatch(msgs.removeFromCart(product)),
      onAmountPress: product => dispatch(msgs.openCustomInput(product)),
      onFavoritePress: product => dispatch(msgs.likeProduct(product)),
    }),
    [dispatch],
  );
  const bar = {taxons, onTaxonPress: pressTaxon, onMenuPress: openMenu};
  const renderItem: ListRenderItem<ListItem> = useCallback(
    ({item}) => {
      if (item.type === 'item')
        return <ProductsRow items={item.data.items} isAgeConfirmed={isAgeConfirmed} actions={actions} />;
      if (item.type === 'section-header') return <SectionHeaderItem {...item.data} />;
      if (item.type === 'ads-banners')
        return (
          <AdsModule
            instanceID={item.data.instanceID}
            scrollY={scrollY}
            animated={false}
            style={styles.ads}
            testID="FlatHomeAds"
          />
        );
      if (item.type === 'ads-shelf')
        return (
          <AdsShelfCarousel
            instanceID={item.data.instanceID}
            scrollY={scrollY}
            hasReservedSpace
            style={styles.ads}
            testID="FlatHomeAdsShelf"
          />
        );
      return item.type === 'taxons' ? (
        <TaxonsBar taxons={taxons} onTaxonPress={pressTaxon} onMenuPress={openMenu} testID="TaxonsWrapper" />
      ) : null;
    },
    [isAgeConfirmed, actions, taxons, pressTaxon, openMenu, scrollY, styles],
  );
  const getItemLayout = useCallback(
    (_: unknown, index: number) => ({
      index,
      length: listData[index] ? getRowHeight(listData[index]) : 0,
      offset: topHeight + (offsets[index] ?? 0),
    }),
    [listData, offsets, topHeight],
  );

  const barHeight = isBarAbove && state.dcsInstanceId ? etaHeight : 0;
  useBarUnderCartButton(EScreens.HOME_SCREEN, barHeight);

  return (
    <ActiveTaxon value={active}>
      <HeaderFocus value={headers}>
        <View style={styles.screen}>
          <FlatList
            ref={list}
            testID="FlatHomeScreen"
            data={listData}
            keyExtractor={keyOf}
            renderItem={renderItem}
            getItemLayout={getItemLayout}
            initialNumToRender={firstRows}
            windowSize={7}
            // Larger batches would delay the rest of the screen, which is still loading.
            maxToRenderPerBatch={2}
            ListHeaderComponent={
              <View style={styles.top} onLayout={({nativeEvent}) => setTopHeight(nativeEvent.layout.height)}>
                {top}
              </View>
            }
            onScroll={onScroll}
            scrollEventThrottle={16}
            viewabilityConfigCallbackPairs={viewabilityPairs}
            refreshControl={
              onRefresh ? <NativeRefreshControl refreshing={false} onRefresh={onRefresh} /> : undefined
            }
            contentContainerStyle={styles.content}
          />
          {isBarAbove ? (
            <View style={styles.header}>
              <TaxonsBar {...bar} isHeader testID="TaxonsHeader" />
            </View>
          ) : null}
          {isFar ? (
            <ToTop
              barHeight={barHeight}
              onPress={() => list.current?.scrollToOffset({offset: 0, animated: true})}
            />
          ) : null}
          {isBarAbove && state.dcsInstanceId ? (
            <View style={styles.bottom} onLayout={({nativeEvent}) => setEtaHeight(nativeEvent.layout.height)}>
              <DeliveryTermsBar key={state.dcsInstanceId} instanceID={state.dcsInstanceId} />
            </View>
          ) : null}
        </View>
      </HeaderFocus>
    </ActiveTaxon>
  );
};

const Connected = connect(moduleDefinition, FlatScreen, selector);

type ScreenProps = Pick<Props, 'top' | 'topHeight' | 'onRefresh'> & {
  readonly flags: Flags;
  readonly instanceID?: string;
};

/** The module instance ends when the screen unmounts. */
export const HomeFlatScreen = (props: ScreenProps) => {
  const {addOnDisposeCallback} = useDisposeModuleOnUnmountEffect();
  return <Connected {...props} addOnDisposeCallback={addOnDisposeCallback} />;
};

const stylesheet = createStyleSheet(({paddings, colors}) => ({
  screen: {flex: 1, backgroundColor: colors.background.backgroundPrimary},
  top: {gap: paddings.x4, paddingBottom: paddings.x4},
  // Room for the delivery terms and the floating cart button above them, so that they never cover the last
  // price.
  content: {paddingBottom: 132},
  ads: {marginBottom: paddings.x4},
  header: {position: 'absolute', top: 0, left: 0, right: 0},
  // Keeps the delivery terms visible after the top of the list has scrolled away.
  bottom: {position: 'absolute', left: 0, right: 0, bottom: 0},
  toTop: {position: 'absolute', right: paddings.x6, bottom: paddings.x8},
}));
