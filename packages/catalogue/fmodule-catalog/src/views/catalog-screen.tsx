import type {StateProvider} from '@lmco/core-runtime';
import {lateComponent} from '@lmco/core-runtime/views';
import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {BlockNotice, ListEmptyComponent, NativeRefreshControl, PageBlock} from '@lmco/dsgn-sstm/views';
import {EtaBlockWrapper} from '@lmco/fmodule-store-conditions/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {BoundScreenProps, ScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute, useSetScreenOptions} from '@lmco/smodule-navigation/views';
import type {ListedTaxon} from '@lmco/smodule-taxons';
import {ETaxonsState, findStoreName} from '@lmco/smodule-taxons';
import {useScrollOnTabPress} from '@lmco/utils-views/views';
import {useCallback, useMemo} from 'react';
import {ScrollView, View} from 'react-native';
import type {Msg} from '../catalog/messages';
import {msgs} from '../catalog/messages';
import {moduleDefinition} from '../catalog/module';
import type {State} from '../catalog/state';
import type {CatalogFlags} from '../ids';
import {CATALOG_SCREEN} from '../ids';
import {t} from '../texts';
import {useCategoryShowedEvent} from './hooks';
import {NoStoreSelected} from './no-store-selected';
import {TaxonHeader} from './page-header';
import {TaxonsList, TaxonsListSkeleton} from './taxons-list';

const SKELETON_COUNT = 20;

const WaterfallCategories = lateComponent(
  async () => (await import('../waterfall/views/waterfall-categories')).WaterfallCategories,
  () => <View style={useStyles(stylesheet).styles.screen} />,
);

export const catalogSelector = (state: State, provider: StateProvider) => ({
  ...state,
  storeName: findStoreName(provider, state.storeId),
});

type ViewProps = BoundScreenProps<ReturnType<typeof catalogSelector>, Msg>;

const Categories = ({state, dispatch}: Pick<ViewProps, 'state' | 'dispatch'>) => {
  const {storeId, taxonsStateType, mainTaxons} = state;
  const press = useCallback((taxon: ListedTaxon) => dispatch(msgs.taxonPressed(taxon)), [dispatch]);
  if (taxonsStateType === ETaxonsState.Failed) {
    return (
      <ListEmptyComponent
        emptyImage={EIllustrations.IllustrationRedesignZeroScreen404}
        title={t('failed')}
        description={t('failedHint')}
        buttonText={t('retry')}
        onPress={() => dispatch(msgs.refresh())}
        testID="CatalogFailed"
      />
    );
  }
  if (taxonsStateType === ETaxonsState.Empty) {
    return (
      <PageBlock>
        <BlockNotice text={t('empty')} />
      </PageBlock>
    );
  }
  return taxonsStateType === ETaxonsState.Loaded ? (
    <TaxonsList taxons={mainTaxons} storeId={storeId} onPress={press} testID="CatalogItem" />
  ) : (
    <TaxonsListSkeleton count={SKELETON_COUNT} testID="CatalogSkeleton" />
  );
};

/** The categories of one store. */
const CatalogView = ({state, dispatch}: ViewProps) => {
  const {styles} = useStyles(stylesheet);
  const list = useScrollOnTabPress<ScrollView>();
  const {storeId, storeName, taxonsStateType, isRefreshing} = state;
  const title = t('title');
  useSetScreenOptions({title: storeName ? `${title}: ${storeName}` : title}, [storeName]);
  useCategoryShowedEvent(dispatch, taxonsStateType === ETaxonsState.Loaded);
  if (storeId === undefined) return <NoStoreSelected dispatch={dispatch} />;
  const terms = <EtaBlockWrapper storeId={storeId} listName={CATALOG_SCREEN} />;
  if (state.isWaterfall) {
    return (
      <View style={styles.screen}>
        <WaterfallCategories state={state} dispatch={dispatch} />
        {terms}
      </View>
    );
  }
  return (
    <View style={styles.screen}>
      <TaxonHeader
        title={title}
        subtitle={storeName}
        storeName={storeName}
        screenTestID="CatalogScreen"
        onSearchPress={() => dispatch(msgs.searchPressed())}
      />
      <ScrollView
        ref={list}
        aria-label={storeName && t('accessibility.catalogScreenName', {name: storeName})}
        contentContainerStyle={styles.content}
        refreshControl={
          <NativeRefreshControl refreshing={isRefreshing} onRefresh={() => dispatch(msgs.refresh())} />
        }
        testID="CatalogScreen"
      >
        <Categories state={state} dispatch={dispatch} />
      </ScrollView>
      {terms}
    </View>
  );
};

const BoundScreen = connectToRoute(moduleDefinition, CatalogView, catalogSelector);

export const CatalogScreenZerp2 = ({route, navigation}: ScreenProps<ScreenParams<typeof CATALOG_SCREEN>>) => {
  const {storeId, recommendationsInDozakazEnabled: isAdditionalOrderFlow = false} = route.params ?? {};
  const flags = useMemo<CatalogFlags>(
    () => ({storeId, isAdditionalOrderFlow}),
    [storeId, isAdditionalOrderFlow],
  );
  return <BoundScreen navigation={navigation} route={{...route, params: {flags}}} />;
};

const stylesheet = createStyleSheet(({paddings, colors}) => ({
  screen: {flex: 1, backgroundColor: colors.background.backgroundPrimary},
  content: {flexGrow: 1, gap: paddings.x4, paddingTop: paddings.x4, paddingBottom: 72},
}));
