import {Animated} from '@lmco/core-animation/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BlockNotice, NativeRefreshControl, PageBlock} from '@lmco/dsgn-sstm/views';
import {DefaultErrorContent} from '@lmco/fmodule-error-content/views';
import {BlockRecsProducer} from '@lmco/fmodule-recommendations/views';
import type {Product} from '@lmco/smodule-products';
import type {ListedTaxon} from '@lmco/smodule-taxons';
import {ETaxonsState} from '@lmco/smodule-taxons';
import {useScrollOnTabPress} from '@lmco/utils-views/views';
import {useCallback, useRef} from 'react';
import type {NativeScrollEvent, ScrollView} from 'react-native';
import {View} from 'react-native';
import type {Msg} from '../../catalog/messages';
import {msgs} from '../../catalog/messages';
import type {State} from '../../catalog/state';
import {t} from '../../texts';
import {countColumnForWaterfallCatalogCalc} from '../layout';
import {recsMsgs} from '../messages';
import {HeaderWrapperCatalog} from './header-wrapper-catalog';
import {countSeenProducts, WaterfallCatalogRecommendationList} from './recommendation-list';
import {WaterfallCatalogSkeletonList} from './skeleton';
import {useScrollHandler} from './use-scroll-handler';
import {WaterfallGrid} from './waterfall-grid';

/** Room for the floating cart, so that it never covers the last row. */
const FLOATING_CART_SPACE = 72;

type Props = {
  readonly state: State & {readonly storeName: string | undefined};
  readonly dispatch: (message: Msg) => void;
};

/** The store's categories as picture cards under a collapsing header. */
export const WaterfallCategories = ({state, dispatch}: Props) => {
  const {storeId, storeName, taxonsStateType, mainTaxons, isRefreshing, recs} = state;
  const {styles, theme} = useStyles(stylesheet);
  const top = Number(styles.list.paddingTop);
  const {listId} = recs;
  const recsCount = recs.products.length;
  const lastReported = useRef('');
  const handleRecsScroll = useCallback(
    ({contentOffset, contentSize, layoutMeasurement}: NativeScrollEvent) => {
      if (listId === undefined) return;
      const heightBelowScreen = contentSize.height - contentOffset.y - layoutMeasurement.height;
      if (heightBelowScreen < layoutMeasurement.height) dispatch(recsMsgs.LOAD_MORE_RECS());
      const count = countSeenProducts(recsCount, heightBelowScreen - FLOATING_CART_SPACE);
      const seen = `${listId} ${count}`;
      if (count === 0 || seen === lastReported.current) return;
      lastReported.current = seen;
      dispatch(recsMsgs.ON_VIEW_PRODUCT_RECS({count}));
    },
    [dispatch, listId, recsCount],
  );
  const {scrollY, onScroll, resetScrollYValue} = useScrollHandler(handleRecsScroll);
  const list = useScrollOnTabPress<ScrollView>(resetScrollYValue);
  const press = useCallback((taxon: ListedTaxon) => dispatch(msgs.taxonPressed(taxon)), [dispatch]);
  const addToOrder = useCallback(
    (product: Product, index: number) => dispatch(recsMsgs.ADD_PRODUCT_RECS({product, index})),
    [dispatch],
  );
  const refresh = () => dispatch(msgs.refresh());
  const content = () => {
    if (taxonsStateType === ETaxonsState.Failed) {
      return (
        <View style={styles.failed}>
          <DefaultErrorContent
            error={state.error}
            source="catalog"
            onRefresh={refresh}
            testID="CatalogFailed"
          />
        </View>
      );
    }
    if (taxonsStateType !== ETaxonsState.Loaded && taxonsStateType !== ETaxonsState.Empty) {
      return (
        <WaterfallCatalogSkeletonList
          columnsCount={countColumnForWaterfallCatalogCalc(Number.POSITIVE_INFINITY)}
          paddingTop={top - theme.constants.headerHeight}
          testID="CatalogSkeleton"
        />
      );
    }
    return (
      <Animated.ScrollView
        ref={list as never}
        aria-label={storeName && t('accessibility.catalogScreenName', {name: storeName})}
        onScroll={onScroll}
        scrollEventThrottle={16}
        contentContainerStyle={styles.list}
        refreshControl={
          <NativeRefreshControl refreshing={isRefreshing} progressViewOffset={top} onRefresh={refresh} />
        }
        testID="CatalogScreen"
      >
        {taxonsStateType === ETaxonsState.Empty ? (
          <PageBlock>
            <BlockNotice text={t('empty')} />
          </PageBlock>
        ) : (
          <WaterfallGrid taxons={mainTaxons} storeId={storeId} onPress={press} />
        )}
        {recs.blocksId ? (
          <BlockRecsProducer
            key={recs.blocksId}
            instanceID={recs.blocksId}
            onAddToOrder={state.isAdditionalOrderFlow ? addToOrder : undefined}
            testID="CatalogRecsBlock"
          />
        ) : null}
        <WaterfallCatalogRecommendationList products={recs.products} dispatch={dispatch} />
      </Animated.ScrollView>
    );
  };
  return (
    <View style={styles.screen}>
      <HeaderWrapperCatalog
        title={t('title')}
        storeName={storeName}
        scrollY={scrollY}
        onSearchPress={() => dispatch(msgs.searchPressed())}
      />
      {content()}
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, constants, paddings}, {insets}) => ({
  screen: {flex: 1, backgroundColor: colors.background.backgroundPrimary},
  failed: {flex: 1, paddingTop: constants.headerHeight + insets.top + paddings.x2},
  list: {
    gap: paddings.x4,
    paddingTop: constants.headerHeight + constants.headerExtraBarHeight + insets.top + paddings.x4,
    paddingBottom: FLOATING_CART_SPACE,
  },
}));
