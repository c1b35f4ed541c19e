import type {StateProvider} from '@lmco/core-runtime';
import {EShippingMethodKind} from '@lmco/core-utils';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BlockNotice, NativeRefreshControl, PageBlock} from '@lmco/dsgn-sstm/views';
import {EntryPointsComponent} from '@lmco/fmodule-entry-points/views';
import {HomeFlatScreen} from '@lmco/fmodule-home-flat/views';
import {getChosenStoreFromEnv} from '@lmco/smodule-chosen-store';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import type {Store} from '@lmco/smodule-stores';
import {useScrollOnTabPress} from '@lmco/utils-views/views';
import {useCallback, useEffect, useRef} from 'react';
import {ScrollView, View} from 'react-native';
import type {HOME_SCREEN} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import {EStoreCatalogType} from '../server';
import type {Data, State} from '../state';
import {EStateType} from '../state';
import {t} from '../texts';
import {AddressInfoWrapper, PickupAddressInfo} from './addresses';
import {CatalogBlock, CatalogBlockSkeleton} from './catalog-block';
import {FakeSearchInput} from './fake-search-input';
import {HomeHeaderWrapper} from './home-screen-header';
import {ShipAddressLine} from './ship-address-line';
import {ShopTop} from './shop-top';
import {NotHere, WithoutStore} from './without-store';

/** The page knows its store before the catalogue is there: the top shows at once. */
const selector = ({type, data}: State, provider: StateProvider) => ({
  type,
  data,
  store: data.store ?? (data.useChosenStore ? getChosenStoreFromEnv(provider) : undefined),
});

type PageProps = {
  readonly type: State['type'];
  readonly data: Data;
  readonly store: Store;
  readonly dispatch: (message: Msg) => void;
};

const useMethodPress = (dispatch: PageProps['dispatch']) =>
  useCallback(
    (method: EShippingMethodKind) =>
      dispatch(
        method === EShippingMethodKind.PICKUP ? msgs.navigateToPickupStoreSelect() : msgs.courierPressed(),
      ),
    [dispatch],
  );

const Top = ({data, store, dispatch}: Omit<PageProps, 'type'>) => {
  const PickupAddress = store.vertical === 'pharm' ? PickupAddressInfo : AddressInfoWrapper;
  return (
    <ShopTop
      store={store}
      method={data.shippingMethodKind}
      onMethodPress={useMethodPress(dispatch)}
      search={<FakeSearchInput storeName={store.retailer.name} dispatch={dispatch} testID="HomeSearch" />}
      pickupAddress={<PickupAddress store={store} dispatch={dispatch} testID="PickupAddress" />}
    />
  );
};

const EntryPoints = ({data, store}: Pick<PageProps, 'data' | 'store'>) =>
  data.entryPointInstanceId ? (
    <EntryPointsComponent
      instanceID={data.entryPointInstanceId}
      retailerId={store.retailer.serverId}
      testID="EntryPoints"
    />
  ) : null;

/** The shop's page with its categories to walk through. */
const TreePage = (props: PageProps) => {
  const {type, data, store, dispatch} = props;
  const {styles} = useStyles(stylesheet);
  const list = useScrollOnTabPress<ScrollView>();
  const {mainTaxons} = data;
  const isFailed = type === EStateType.FAILED;
  return (
    <ScrollView
      ref={list}
      testID="HomeScreen"
      contentContainerStyle={styles.content}
      refreshControl={<NativeRefreshControl refreshing={false} onRefresh={() => dispatch(msgs.refresh())} />}
    >
      <Top {...props} />
      <EntryPoints data={data} store={store} />
      <PageBlock>
        {isFailed ? (
          <BlockNotice text={t('failed')} onPress={() => dispatch(msgs.refresh())} testID="CatalogueFailed" />
        ) : data.departments === null ? (
          <CatalogBlockSkeleton />
        ) : mainTaxons.length === 0 ? (
          <BlockNotice text={t('emptyCatalogue')} />
        ) : (
          <CatalogBlock
            taxons={mainTaxons}
            onTaxonPress={taxon => dispatch(msgs.goToTaxon(taxon))}
            onAllPress={() => dispatch(msgs.goToCatalog())}
            testID="CatalogBlock"
          />
        )}
      </PageBlock>
    </ScrollView>
  );
};

type Props = BoundScreenProps<ReturnType<typeof selector>, Msg, ScreenParams<typeof HOME_SCREEN>>;

export const HomeScreenWrapper = ({state, dispatch, route}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {type, data} = state;
  const store = state.store ?? route.params?.flags?.store;
  const isReady = type === EStateType.READY;
  const reported = useRef<string>(undefined);
  useEffect(() => {
    if (!isReady || !store || reported.current === store.id) return;
    reported.current = store.id;
    dispatch(msgs.mainPageViewed({}));
  }, [isReady, store, dispatch]);

  const chooseStore = () => dispatch(msgs.openAllStores());
  if (type === EStateType.NO_STORE || !store) return <WithoutStore onChoose={chooseStore} />;

  const isPickup = data.shippingMethodKind === EShippingMethodKind.PICKUP;
  const page = {type, data, store, dispatch};
  return (
    <View style={styles.screen}>
      <HomeHeaderWrapper store={store} onPressClose={() => dispatch(msgs.pressClose())} testID="HomeHeader">
        {isPickup ? null : <ShipAddressLine onPress={() => dispatch(msgs.changeAddressPress())} />}
      </HomeHeaderWrapper>
      {type === EStateType.NOT_HERE ? (
        <NotHere name={store.retailer.name} onChoose={chooseStore} />
      ) : data.catalogType === EStoreCatalogType.FLAT && data.departments ? (
        <HomeFlatScreen
          key={store.id}
          flags={{store, departments: data.departments}}
          top={
            <>
              <Top {...page} />
              <EntryPoints data={data} store={store} />
            </>
          }
          onRefresh={() => dispatch(msgs.refresh())}
        />
      ) : (
        <TreePage {...page} />
      )}
    </View>
  );
};

export const HomeScreen = connectToRoute(moduleDefinition, HomeScreenWrapper, selector);

const stylesheet = createStyleSheet(({paddings, colors}) => ({
  screen: {flex: 1, backgroundColor: colors.background.backgroundPrimary},
  content: {gap: paddings.x4, paddingBottom: 72},
}));
