import {getAppState} from '@lmco/core-device';
import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {
  BlockNotice,
  ListEmptyComponent,
  Loader,
  NativeRefreshControl,
  PageBlock,
} from '@lmco/dsgn-sstm/views';
import {useFocusedEffect, useLoadMore, useScrollOnTabPress} from '@lmco/utils-views/views';
import {memo, useCallback, useMemo} from 'react';
import {FlatList, ScrollView, View} from 'react-native';
import type {Msg} from '../messages';
import {loadMoreMsg, msgs, refreshMsg} from '../messages';
import {makeShipmentCard, selectList} from '../rows';
import type {HistoryShipment} from '../server';
import type {State} from '../state';
import {t} from '../texts';
import {LoyaltyAccrualsOnboarding} from './loyalty-accruals-onboarding';
import {ShipmentCardSkeleton} from './shipment-card';
import {ShipmentCardWrapper} from './shipment-card-wrapper';

/** An order changes every few minutes. */
const REFRESH_INTERVAL_MS = 30_000;

const ROWS = [1, 2, 3, 4, 5];

export const OrdersListSkeleton = memo(() => {
  const {styles} = useStyles(stylesheet);
  return (
    <ScrollView contentContainerStyle={styles.content}>
      {ROWS.map(row => (
        <ShipmentCardSkeleton key={row} />
      ))}
    </ScrollView>
  );
});

type RowProps = {
  readonly shipment: HistoryShipment;
  readonly firstDeliveredShipment: HistoryShipment | undefined;
  readonly rateLoading: State['orderRateLoadingByShipmentNumber'];
  readonly isOlvaLoyaltyDisabled: boolean;
  readonly dispatch: (message: Msg) => void;
};

const Row = memo(
  ({shipment, firstDeliveredShipment, rateLoading, isOlvaLoyaltyDisabled, dispatch}: RowProps) => {
    const card = useMemo(
      () =>
        makeShipmentCard(shipment, {firstDeliveredShipment, orderRateLoadingByShipmentNumber: rateLoading}),
      [shipment, firstDeliveredShipment, rateLoading],
    );
    const open = useCallback(() => dispatch(msgs.cardPressed(shipment)), [dispatch, shipment]);
    const renderCard = (closeOnboarding?: () => void) => (
      <ShipmentCardWrapper
        shipment={card}
        isOlvaLoyaltyDisabled={isOlvaLoyaltyDisabled}
        testID="ShipmentCard"
        onCardPress={open}
        onCardButtonPress={dispatch}
        closeLoyaltyAccrualsOnboarding={closeOnboarding}
      />
    );
    const isFirstWithBonuses =
      !isOlvaLoyaltyDisabled &&
      shipment.number === firstDeliveredShipment?.number &&
      Boolean(card.accrualsInfo?.accrualAmount);
    return isFirstWithBonuses ? <LoyaltyAccrualsOnboarding renderCard={renderCard} /> : renderCard();
  },
);

const keyOf = ({number}: HistoryShipment) => number;

type Props = {readonly state: State; readonly dispatch: (message: Msg) => void};

/** The customer's orders, loaded page by page. */
export const OrdersHistoryList = ({state, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const list = useScrollOnTabPress<FlatList<HistoryShipment>>();
  const shown = useMemo(() => selectList(state), [state]);
  const {shipments, firstDeliveredShipment} = shown;
  const loadMore = useLoadMore(() => dispatch(loadMoreMsg), shown.isRefreshing);
  useFocusedEffect(() => {
    if (!shown.hasActiveShipments) return undefined;
    const timer = setInterval(() => {
      if (getAppState() === 'active') dispatch(msgs.screenFocused());
    }, REFRESH_INTERVAL_MS);
    return () => clearInterval(timer);
  }, [shown.hasActiveShipments, dispatch]);

  if (!state.isAuthorized)
    return (
      <ListEmptyComponent
        testID="OrdersGuest"
        emptyImage={EIllustrations.IllustrationRedesignZeroScreenEmpty}
        title={t('guest.title')}
        description={t('guest.description')}
        buttonText={t('guest.button')}
        onPress={() => dispatch(msgs.signIn())}
      />
    );
  if (shown.isLoading) return <OrdersListSkeleton />;
  if (shown.isFailed)
    return (
      <ListEmptyComponent
        testID="OrdersFailed"
        emptyImage={EIllustrations.IllustrationRedesignZeroScreen404}
        title={t('failed')}
        description={t('failedHint')}
        buttonText={t('retry')}
        onPress={() => dispatch(msgs.RESTART())}
      />
    );
  return (
    <FlatList
      ref={list}
      testID="OrdersList"
      data={shipments}
      keyExtractor={keyOf}
      contentContainerStyle={styles.content}
      refreshControl={
        <NativeRefreshControl refreshing={shown.isRefreshing} onRefresh={() => dispatch(refreshMsg)} />
      }
      onEndReachedThreshold={1}
      onEndReached={loadMore}
      ListEmptyComponent={
        <ListEmptyComponent
          testID="OrdersEmpty"
          emptyImage={EIllustrations.IllustrationRedesignZeroScreenEmpty}
          title={t('ordersEmptyTitle')}
          description={t('ordersEmptyDescription')}
          buttonText={t('orderGoToCatalog')}
          onPress={() => dispatch(msgs.goToCatalog())}
        />
      }
      ListFooterComponent={
        state.hasMoreFailed ? (
          <PageBlock>
            <BlockNotice
              text={t('moreFailed')}
              onPress={() => dispatch(msgs.loadMoreAgain())}
              testID="MoreOrdersFailed"
            />
          </PageBlock>
        ) : shown.isLoadingMore ? (
          <View style={styles.more}>
            <Loader />
          </View>
        ) : null
      }
      renderItem={({item}) => (
        <Row
          shipment={item}
          firstDeliveredShipment={firstDeliveredShipment}
          rateLoading={state.orderRateLoadingByShipmentNumber}
          isOlvaLoyaltyDisabled={state.isOlvaLoyaltyDisabled}
          dispatch={dispatch}
        />
      )}
    />
  );
};

const stylesheet = createStyleSheet(({paddings}, {insets}) => ({
  content: {flexGrow: 1, gap: paddings.x4, paddingTop: paddings.x4, paddingBottom: 72 + insets.bottom},
  more: {alignItems: 'center', paddingVertical: paddings.x8},
}));
