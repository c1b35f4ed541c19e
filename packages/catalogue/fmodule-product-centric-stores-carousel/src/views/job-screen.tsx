import {
  Animated,
  useAnimatedScrollHandler,
  useAnimatedStyle,
  useSharedValue,
} from '@lmco/core-animation/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import type {SheetFlags} from '@lmco/fmodule-ads';
import {AdsPageSheet} from '@lmco/fmodule-ads/views';
import {DefaultErrorContent} from '@lmco/fmodule-error-content/views';
import {ProductCentricWaterfallCatalog} from '@lmco/fmodule-product-centric-catalog/views';
import {CartPortal} from '@lmco/smodule-cart-bottom-sheet/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute, useSetScreenOptions} from '@lmco/smodule-navigation/views';
import {combineTestID} from '@lmco/utils-views';
import {useMemo, useState} from 'react';
import {type LayoutChangeEvent, View} from 'react-native';
import type {PRODUCT_CENTRIC_JOB_SCREEN} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {ScreenState} from '../state';
import {selectScreenState} from '../state';
import {CarouselSkeleton} from './carousel-skeleton';
import {Header} from './header';
import {CAROUSEL_HEIGHT} from './measures';
import {StoresCarousel} from './stores-carousel';

export {t} from '../texts';

/** Ads for lists of stores of any kind. Grocery stores have no placement of their own. */
const SHEET_FLAGS: SheetFlags = {placement: 'BOTTOM_SHEET_SHOPS_FILTER'};

const makeControls = (dispatch: (message: Msg) => void) => ({
  goBack: () => dispatch(msgs.goBackPressed()),
  reload: () => dispatch(msgs.reloadPressed()),
  showMore: () => dispatch(msgs.showMoreStoresPressed()),
  selectStore: (serverId: number) => dispatch(msgs.selectStorePressed({serverId})),
});

type ViewProps = {
  readonly state: ScreenState;
  readonly dispatch: (message: Msg) => void;
  readonly screenTestID?: string | undefined;
};

/** Screen for one kind of stores: the stores, and the categories of their products. */
export const ProductCentricJobScreenView = ({state, dispatch, screenTestID}: ViewProps) => {
  const {jobTitle, storeType, shippingAddress, sidForSuggestion, carouseItems, error} = state;
  const {styles} = useStyles(stylesheet);
  const controls = useMemo(() => makeControls(dispatch), [dispatch]);
  useSetScreenOptions({title: jobTitle}, [jobTitle]);
  // The carousel floats over the list and scrolls away with it.
  const [height, setHeight] = useState(CAROUSEL_HEIGHT);
  // A single error is enough. Its button reloads both the stores and the catalogue.
  const [isCatalogFailed, setIsCatalogFailed] = useState(false);
  const offset = useSharedValue(0);
  const handleScroll = useAnimatedScrollHandler(({contentOffset}) => {
    offset.value = contentOffset.y;
  });
  const scrollStyle = useAnimatedStyle(() => ({transform: [{translateY: -Math.max(offset.value, 0)}]}));
  return (
    <View style={styles.screen} testID={screenTestID}>
      <CartPortal />
      <Header title={jobTitle} onBackPress={controls.goBack} testID={screenTestID} />
      <View style={styles.body}>
        <Animated.View
          style={[styles.stores, scrollStyle]}
          onLayout={({nativeEvent}: LayoutChangeEvent) => setHeight(nativeEvent.layout.height)}
        >
          {state.isLoading ? <CarouselSkeleton /> : null}
          {carouseItems?.length ? (
            <StoresCarousel
              storeType={storeType}
              items={carouseItems}
              onStorePress={controls.selectStore}
              onShowMorePress={controls.showMore}
              testID={screenTestID}
            />
          ) : null}
          {error && !isCatalogFailed ? (
            <DefaultErrorContent
              error={error}
              source="product_centric_stores"
              onRefresh={controls.reload}
              testID={combineTestID(screenTestID, 'StoresFailed')}
            />
          ) : null}
        </Animated.View>
        <ProductCentricWaterfallCatalog
          storeType={storeType}
          shippingAddress={shippingAddress}
          sidForSuggestion={sidForSuggestion}
          screenTestID={screenTestID}
          contentOffset={height}
          onScroll={handleScroll}
          onFailedChange={setIsCatalogFailed}
          onReload={error ? controls.reload : undefined}
        />
      </View>
      {carouseItems?.length ? <AdsPageSheet flags={SHEET_FLAGS} /> : null}
    </View>
  );
};

type Props = BoundScreenProps<ScreenState, Msg, ScreenParams<typeof PRODUCT_CENTRIC_JOB_SCREEN>>;

const RoutedView = ({state, dispatch, route}: Props) => (
  <ProductCentricJobScreenView state={state} dispatch={dispatch} screenTestID={route.params?.screenTestID} />
);

export const ProductCentricJobScreenViewConnected = connectToRoute(
  moduleDefinition,
  RoutedView as never,
  selectScreenState,
);

const stylesheet = createStyleSheet(({colors, components}) => ({
  screen: {flex: 1, backgroundColor: colors.background.backgroundPrimary},
  // Content that scrolls up disappears behind the header.
  body: {...components.hidden, flex: 1},
  stores: {position: 'absolute', top: 0, left: 0, right: 0, zIndex: 2},
}));
