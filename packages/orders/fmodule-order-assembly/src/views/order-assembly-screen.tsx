import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal, useSpawnWithToRoute} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {
  BlockNotice,
  BottomBar,
  ButtonDefault,
  NativeRefreshControl,
  PageBlock,
  ScreenWithHeader,
} from '@lmco/dsgn-sstm/views';
import {OrderRepeatButton} from '@lmco/fmodule-order-repeat/views';
import {OrderRepeatSource} from '@lmco/smodule-analytics';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {hasOrderAction} from '@lmco/smodule-order-widgets';
import {
  getPrerepacementAnalyticsInfo,
  getPrereplacementsInfoFromEnv,
  isPrereplacementOffered,
} from '@lmco/smodule-prereplacements';
import {useHeldRowUpdates, useOrderProductsViewed} from '@lmco/smodule-prereplacements/views';
import type {Product} from '@lmco/smodule-products';
import {useFocusedEffect} from '@lmco/utils-views/views';
import {useCallback, useEffect, useMemo, useState} from 'react';
import {FlatList, View} from 'react-native';
import type {OrderAssemblyParams} from '../ids';
import {msgs} from '../ids';
import {moduleDefinition} from '../module';
import type {Row} from '../sections';
import {getRows, putRiskyFirst} from '../sections';
import {t} from '../texts';
import {AssemblyRow} from './assembly-row';
import {AssemblyListFooter, NewAssemblyListSkeleton} from './list-parts';
import {useShipmentAssemblyItems} from './use-shipment-assembly-items';

export {t} from '../texts';

const replacements = createMemo(() => {
  const state = getPrereplacementsInfoFromEnv(stateProvider);
  const items = [...(state?.prereplacementsData.values() ?? [])];
  return {
    state,
    isAsking: state?.isLoadingPrereplacementsData ?? false,
    hasReplacements: items.some(({lowQuantity, selected}) => lowQuantity || selected.length > 0),
    riskyCount: items.filter(({lowQuantity, selected}) => lowQuantity && selected.length === 0).length,
  };
});

const getKey = ({item}: Row) => item.uuid;

const Actions = ({params, onAdd}: {readonly params: OrderAssemblyParams; readonly onAdd: () => void}) => {
  const {styles} = useStyles(stylesheet);
  const {shipmentNumber, shipmentState, hasAdditionalOrderButton} = params;
  const {repeatOrderAnalyticsSource = OrderRepeatSource.OrderInfoPurchases} = params;
  const canAdd = hasAdditionalOrderButton && hasOrderAction('additionalOrder');
  if (params.readonly) return null;
  return (
    <BottomBar>
      <View style={styles.page}>
        {canAdd ? (
          <ButtonDefault size="xl" title={t('addGoods')} onPress={onAdd} prefixTestID="AssemblyAddGoods" />
        ) : (
          <OrderRepeatButton
            key={shipmentNumber}
            shipmentForRepeat={{number: shipmentNumber, state: shipmentState}}
            analyticsSource={repeatOrderAnalyticsSource}
            size="xl"
            buttonStyle="primary"
            prefixTestID="AssemblyRepeat"
          />
        )}
      </View>
    </BottomBar>
  );
};

/** The products of a shipment, with the state of each one in the assembly. */
export const OrderAssemblyScreen = ({route: {params}, navigation}: ScreenProps<OrderAssemblyParams>) => {
  const {styles} = useStyles(stylesheet);
  const [, dispatch] = useSpawnWithToRoute(moduleDefinition, undefined, params);
  const assembly = useShipmentAssemblyItems(params.shipmentNumber);
  const {items, hasMore, isLoading, isLoaded, hasFailed, reload, fetchMore} = assembly;
  const state = assembly.state ?? params.shipmentState;
  const [isPullRefreshing, setPulled] = useState(false);

  const canChoose = isPrereplacementOffered(state);
  useFocusedEffect(() => {
    if (canChoose) dispatch(msgs.requestPreReplacements());
  }, [dispatch, canChoose]);
  const {isAsking, hasReplacements, riskyCount, ...known} = useSignal(replacements).state;
  useOrderProductsViewed({
    analyticsSource: params.analyticsSource,
    shipment: {id: params.shipmentId, state},
    retailer: {id: params.retailerId},
    typeDelivery: params.typeDelivery,
    isLoading: !isLoaded || isAsking,
    ...getPrerepacementAnalyticsInfo(known.state, {shipmentState: state, lowQuantityCount: riskyCount}),
  });
  useEffect(() => {
    if (!isLoading) setPulled(false);
  }, [isLoading]);

  const pullToRefresh = () => {
    setPulled(true);
    reload();
  };
  const press = useCallback(
    (product: Product, index: number) => dispatch(msgs.pressProduct({product, index})),
    [dispatch],
  );
  const {isHeld, notice} = useHeldRowUpdates(items.length > 0, canChoose && hasReplacements);
  const isChoiceShown = canChoose && !isHeld;
  const choices = isChoiceShown ? known.state?.prereplacementsData : undefined;
  const rows = useMemo(() => getRows(putRiskyFirst(items, choices), state), [items, choices, state]);
  const renderItem = useCallback(
    ({item: row}: {readonly item: Row}) => (
      <AssemblyRow row={row} canChoose={isChoiceShown} onPress={press} />
    ),
    [press, isChoiceShown],
  );
  return (
    <ScreenWithHeader
      title={t('title')}
      onBack={() => navigation.goBack()}
      leaveLabel={t('accessibility.back')}
      prefixTestID="OrderAssembly"
      testID="OrderAssemblyScreen"
    >
      <View style={styles.page}>
        <FlatList
          data={rows}
          keyExtractor={getKey}
          renderItem={renderItem}
          style={styles.page}
          contentContainerStyle={styles.content}
          onEndReached={fetchMore}
          onEndReachedThreshold={0.5}
          refreshControl={<NativeRefreshControl refreshing={isPullRefreshing} onRefresh={pullToRefresh} />}
          ListEmptyComponent={
            isLoaded || hasFailed ? (
              <PageBlock>
                <BlockNotice
                  text={t(isLoaded ? 'empty' : 'failed')}
                  onPress={isLoaded ? undefined : reload}
                  isLoading={isLoading}
                  testID="AssemblyEmpty"
                />
              </PageBlock>
            ) : (
              <NewAssemblyListSkeleton />
            )
          }
          ListFooterComponent={
            hasMore && hasFailed ? (
              <BlockNotice onPress={fetchMore} isLoading={isLoading} />
            ) : (
              <AssemblyListFooter isFetchingMore={hasMore && isLoading && !isPullRefreshing} />
            )
          }
        />
        {notice}
      </View>
      <Actions params={params} onAdd={() => dispatch(msgs.pressAdditionalOrder())} />
    </ScreenWithHeader>
  );
};

const stylesheet = createStyleSheet(({paddings}, {insets}) => ({
  page: {flex: 1},
  content: {paddingTop: paddings.x4, paddingBottom: paddings.x8 + insets.bottom},
}));
