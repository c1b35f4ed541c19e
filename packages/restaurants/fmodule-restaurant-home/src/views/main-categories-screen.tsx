import {useSharedValue} from '@lmco/core-animation/views';
import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {StyleRuntime} from '@lmco/core-theme';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {NativeRefreshControl, PageBlock} from '@lmco/dsgn-sstm/views';
import {useScreenNameAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import type {RestaurantMainCategory} from '@lmco/utils-restaurants';
import {useFocusedEffect, useScrollOnTabPress, useStatusBar} from '@lmco/utils-views/views';
import {useCallback, useMemo, useState} from 'react';
import {ScrollView, View} from 'react-native';
import type {Msg} from '../menu/messages';
import * as m from '../menu/messages';
import {moduleDefinition} from '../menu/module';
import type {MainCategoriesCatalogueScreenState} from '../menu/selectors';
import {selectorMainCategoriesCatalogueScreen} from '../menu/selectors';
import {
  MainCategoriesEmptyState,
  MainCategoriesListRow,
  MainCategoriesListRowSkeleton,
} from './categories/main-categories';
import {RestaurantHeaderControls, RestaurantSolidHeaderControls} from './header/header-controls';
import {RestaurantHead} from './header/restaurant-head';
import {COVER_HEIGHT, COVER_OVERLAP, HEADER_HEIGHT, NUM_COLUMNS} from './measures';
import {ProductsListProvider, usePromoBanners} from './menu/list-context';
import {t} from './texts';
import {useHeadHandlers} from './use-handlers';

type Props = BoundProps<MainCategoriesCatalogueScreenState, Msg> & {readonly testID?: string};

const splitIntoRows = (categories: readonly RestaurantMainCategory[]) =>
  Array.from({length: Math.ceil(categories.length / NUM_COLUMNS)}, (_, row) =>
    categories.slice(row * NUM_COLUMNS, (row + 1) * NUM_COLUMNS),
  );

const SKELETON_ROWS = 3;

/** First screen of a menu that is too large for one list. Shows its main categories. */
const MainCategoriesCatalogue = ({state, dispatch, testID = 'MainCategoriesCatalogueScreen'}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {restaurant, storeName, categories, type, isPaused} = state;
  useScreenNameAnnounce(t('accessibility.screenName', {name: storeName}));
  const list = useScrollOnTabPress<ScrollView>();
  const head = useHeadHandlers(dispatch);
  const promoBanners = usePromoBanners(restaurant);
  const [isTitleShown, setTitleShown] = useState(false);
  const isSolidTopShown = useSharedValue(false);
  useStatusBar(isSolidTopShown);
  const rows = useMemo(() => categories && splitIntoRows(categories), [categories]);
  const open = useCallback((id: number) => dispatch(m.makeMainCategoryPressedMsg({id})), [dispatch]);
  useFocusedEffect(() => {
    dispatch(m.isFocusedProductCatalogueMsg(true));
    return () => dispatch(m.isFocusedProductCatalogueMsg(false));
  }, [dispatch]);
  const controls = {
    onBackPress: head.handleGoBack,
    onSearchPress: head.handleSearchButtonPress,
    onSharePress: state.isShowShareButton ? head.handleShareButtonPress : undefined,
    testID,
  };
  return (
    <ProductsListProvider
      rating={state.rating}
      schedule={restaurant?.schedule}
      promoBanners={promoBanners}
      latestShipment={restaurant?.latestOrder}
    >
      <View style={styles.screen} testID={testID}>
        <RestaurantHeaderControls {...controls} />
        <RestaurantSolidHeaderControls {...controls} title={storeName} isShown={isTitleShown} />
        <ScrollView
          ref={list}
          onScroll={({nativeEvent}) => {
            const isCoverHidden =
              nativeEvent.contentOffset.y >
              COVER_HEIGHT - COVER_OVERLAP - HEADER_HEIGHT - StyleRuntime.insets.top;
            isSolidTopShown.value = isCoverHidden;
            setTitleShown(isCoverHidden);
          }}
          scrollEventThrottle={16}
          refreshControl={
            <NativeRefreshControl
              refreshing={state.isRefreshing}
              onRefresh={() => dispatch(m.mainCategoriesCatalogueRefreshMsg())}
            />
          }
          contentContainerStyle={styles.content}
        >
          <RestaurantHead state={state} handlers={head} testID={testID} />
          <PageBlock style={styles.categories}>
            {rows?.length ? (
              rows.map(row => (
                <MainCategoriesListRow key={row[0]!.id} categories={row} isPaused={isPaused} onPress={open} />
              ))
            ) : type === 'LOADING' ? (
              Array.from({length: SKELETON_ROWS}, (_, row) => <MainCategoriesListRowSkeleton key={row} />)
            ) : (
              <MainCategoriesEmptyState
                isFailed={type === 'ERROR'}
                onPress={() => dispatch(m.productsEmptyListButtonPressedMsg())}
              />
            )}
          </PageBlock>
        </ScrollView>
      </View>
    </ProductsListProvider>
  );
};

/** Uses the instance of the restaurant, and doesn't end it. */
export const MainCategoriesCatalogueScreen = connect(
  moduleDefinition,
  MainCategoriesCatalogue,
  selectorMainCategoriesCatalogueScreen,
);

const stylesheet = createStyleSheet(({paddings, colors}) => ({
  screen: {flex: 1, backgroundColor: colors.background.backgroundPrimary},
  content: {gap: paddings.x4, paddingBottom: 72},
  categories: {paddingHorizontal: 0, paddingVertical: paddings.x5},
}));
