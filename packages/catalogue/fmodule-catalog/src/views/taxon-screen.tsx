import {useSharedValue} from '@lmco/core-animation/views';
import type {StateProvider} from '@lmco/core-runtime';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BlockNotice, NativeRefreshControl, PageBlock} from '@lmco/dsgn-sstm/views';
import {StandaloneAdsModule} from '@lmco/fmodule-ads/views';
import {EtaBlockWrapper} from '@lmco/fmodule-store-conditions/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {BoundScreenProps, ScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute, useSetScreenOptions} from '@lmco/smodule-navigation/views';
import {PromocodeTimeredBanner} from '@lmco/smodule-promocode-timered-banner/views';
import type {ListedTaxon, TaxonParams} from '@lmco/smodule-taxons';
import {findStoreName} from '@lmco/smodule-taxons';
import {useCallback, useEffect, useRef} from 'react';
import {ScrollView, View} from 'react-native';
import {TAXON_SCREEN} from '../ids';
import type {Msg} from '../taxon/messages';
import {goBack, makeCategoryViewed, makePressTaxons, msgs, refreshTaxons} from '../taxon/messages';
import {taxonModuleDefinition} from '../taxon/module';
import type {State} from '../taxon/state';
import {t} from '../texts';
import {useTaxonBanners} from './hooks';
import {TaxonHeader} from './page-header';
import {RecipeBlock} from './recipe-block';
import {TaxonsList, TaxonsListSkeleton} from './taxons-list';

const SKELETON_COUNT = 4;

export const taxonSelector = (state: State, provider: StateProvider) => {
  const {storeId, taxonId, selectedTaxon, parentTaxon, taxons, isLoading, isRefreshing, hasFailed} = state;
  return {
    name: selectedTaxon?.name ?? '',
    subName: parentTaxon?.name ?? '',
    taxons,
    description: selectedTaxon?.description ?? '',
    isLoading,
    isRefreshing,
    taxonId,
    selectedTaxon,
    isPromocodeTimeredBannerAvailable: state.isPromocodeTimeredBannerVisible,
    isCatalogueCategoriesRedesign: state.isCatalogueCategoriesRedesign,
    storeId,
    storeName: findStoreName(provider, storeId),
    hasFailed,
  };
};

type Params = TaxonParams & {readonly initialRouteName?: string};
type ViewProps = BoundScreenProps<ReturnType<typeof taxonSelector>, Msg, {readonly flags: Params}>;

/** Reports once that the customer views the category, and where they came from. */
export const useCategoryViewed = ({
  state,
  dispatch,
  route,
}: Pick<ViewProps, 'state' | 'dispatch' | 'route'>) => {
  const isCategoryLoaded = state.selectedTaxon !== undefined;
  const {source, sourceIdentifier, position} = route.params.flags.catalogAnalyticsParams ?? {};
  const latestParams = useRef({});
  latestParams.current = {source, sourceIdentifier, index: position};
  useEffect(() => {
    if (isCategoryLoaded) dispatch(makeCategoryViewed(latestParams.current));
  }, [isCategoryLoaded, dispatch]);
};

/** Screen with the subcategories of a category. */
const TaxonView = (props: ViewProps) => {
  const {state, dispatch} = props;
  const {styles} = useStyles(stylesheet);
  const {name, subName, taxons, description, isLoading, isRefreshing, storeId, storeName, hasFailed} = state;
  useSetScreenOptions({title: name}, [name]);
  useCategoryViewed(props);
  const banners = useTaxonBanners(storeId, state.taxonId, state.selectedTaxon?.depth);
  const banner = state.isPromocodeTimeredBannerAvailable ? (
    <PromocodeTimeredBanner routeName={TAXON_SCREEN} />
  ) : null;
  const scrollY = useSharedValue(0);
  const press = useCallback((taxon: ListedTaxon) => dispatch(makePressTaxons(taxon)), [dispatch]);
  return (
    <View style={styles.screen}>
      <TaxonHeader
        title={name}
        subtitle={subName || storeName}
        storeName={storeName}
        screenTestID="TaxonScreen"
        onBackPress={() => dispatch(goBack)}
        onSearchPress={() => dispatch(msgs.NAVIGATE_TO_SEARCH())}
      />
      <ScrollView
        scrollEventThrottle={16}
        onScroll={({nativeEvent}) => scrollY.set(nativeEvent.contentOffset.y)}
        aria-label={t('accessibility.taxonScreenName', {name})}
        contentContainerStyle={styles.content}
        refreshControl={
          <NativeRefreshControl refreshing={isRefreshing} onRefresh={() => dispatch(refreshTaxons)} />
        }
        testID="TaxonScreen"
      >
        {isLoading ? (
          <TaxonsListSkeleton count={SKELETON_COUNT} />
        ) : taxons.length > 0 ? (
          <TaxonsList
            taxons={taxons}
            storeId={storeId}
            onPress={press}
            isCatalogueCategoriesRedesign={state.isCatalogueCategoriesRedesign}
            testID="TaxonItem"
          />
        ) : (
          <PageBlock>
            <BlockNotice
              text={hasFailed ? t('failed') : t('notFound')}
              onPress={() => dispatch(refreshTaxons)}
              testID="TaxonFailed"
            />
          </PageBlock>
        )}
        {description ? <RecipeBlock recipeText={description} testID="TaxonDescription" /> : null}
        <StandaloneAdsModule flags={banners} scrollY={scrollY} testID="TaxonAds" />
      </ScrollView>
      {storeId ? (
        <EtaBlockWrapper storeId={storeId} listName={TAXON_SCREEN}>
          {banner}
        </EtaBlockWrapper>
      ) : (
        banner
      )}
    </View>
  );
};

const BoundScreen = connectToRoute(taxonModuleDefinition, TaxonView, taxonSelector);

/** Another category in the route starts a new instance of the screen. */
export const TaxonScreenZerp2 = ({route, navigation}: ScreenProps<ScreenParams<typeof TAXON_SCREEN>>) => (
  <BoundScreen navigation={navigation} route={{...route, params: {flags: route.params}}} />
);

const stylesheet = createStyleSheet(({paddings, colors}) => ({
  screen: {flex: 1, backgroundColor: colors.background.backgroundPrimary},
  content: {gap: paddings.x4, paddingTop: paddings.x4, paddingBottom: 72},
}));
