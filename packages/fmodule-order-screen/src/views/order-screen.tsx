import {EShippingMethodKind} from '@lmco/core-utils';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BlockNotice, NativeRefreshControl, PageBlock} from '@lmco/dsgn-sstm/views';
import {useScreenNameAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import type {Product} from '@lmco/smodule-products';
import {dateFormatter} from '@lmco/utils-formatters';
import {useIsScreenFocused} from '@lmco/utils-views/views';
import {useEffect, useMemo} from 'react';
import {ScrollView, View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {Shown} from '../selectors';
import {selector} from '../selectors';
import type {OrderScreenFlags} from '../state';
import {t} from '../texts';
import {BlocksSkeleton} from './blocks-skeleton';
import {GoodsBlock} from './goods-block';
import {MapBackdrop, OVERLAP} from './map-backdrop';
import {OrderHeader} from './order-header';
import {OrderScreenTopComponentSkeleton, StatusBlock} from './status-block';
import {OrderInfoTotalBlock} from './total-block';
import {OrderDetails} from './where-block';

export {t} from '../texts';

type Params = {readonly flags: OrderScreenFlags};
type Props = BoundScreenProps<Shown, Msg, Params>;

const makeHandlers = (dispatch: Props['dispatch']) => ({
  close: () => dispatch(msgs.closeOrder()),
  reload: () => dispatch(msgs.reload()),
  pressProductCard: (product: Product) => dispatch(msgs.pressProductCard({product})),
  navigateToRestShipment: () => dispatch(msgs.navigateToRestShipment()),
  copyShipmentNumber: () => dispatch(msgs.copyShipmentNumber()),
  callCourier: () => dispatch(msgs.callCourier()),
  tapShowOrderReceipts: () => dispatch(msgs.tapShowOrderReceipts()),
});
type Handlers = ReturnType<typeof makeHandlers>;

/** The service doesn't answer: what is shown may be old, or there is nothing to show. */
const FailureNotice = ({state, onRetry}: {readonly state: Shown; readonly onRetry: () => void}) => {
  const {hasFailed, shipment, isOrderLoading, loadedAt} = state;
  if (!hasFailed) return null;
  const text =
    loadedAt === undefined || !shipment
      ? t('failed')
      : t('stale', {time: dateFormatter.getTime(new Date(loadedAt))});
  return (
    <PageBlock>
      <BlockNotice text={text} onPress={onRetry} isLoading={isOrderLoading} testID="OrderFailure" />
    </PageBlock>
  );
};

const Blocks = ({state, handlers}: {readonly state: Shown; readonly handlers: Handlers}) => {
  const {order, shipment, performers, hasTop, isComplete, hasFailed, restShipment} = state;
  const isPickup = order?.shippingMethodKind === EShippingMethodKind.PICKUP;
  const isKnown = order !== undefined && shipment !== undefined;
  return (
    <>
      {isKnown && (hasTop || isComplete) ? (
        <StatusBlock
          shipment={shipment}
          isPickup={isPickup}
          performers={performers}
          onCallPress={handlers.callCourier}
        />
      ) : hasFailed ? null : (
        <OrderScreenTopComponentSkeleton />
      )}
      <FailureNotice state={state} onRetry={handlers.reload} />
      {isKnown && isComplete ? (
        <>
          <OrderDetails
            order={order}
            shipment={shipment}
            isPickup={isPickup}
            onNumberPress={shipment.deliveryMap ? handlers.copyShipmentNumber : undefined}
          />
          <GoodsBlock lines={shipment.lineItems ?? []} onPress={handlers.pressProductCard} />
          <OrderInfoTotalBlock
            shipment={shipment}
            isPickup={isPickup}
            tool={order.paymentTool}
            onReceiptsPress={handlers.tapShowOrderReceipts}
          />
          {restShipment ? (
            <PageBlock
              title={t('rest.title')}
              subtitle={restShipment.retailer.name}
              onMorePress={handlers.navigateToRestShipment}
              testID="OrderRestShipment"
            />
          ) : null}
        </>
      ) : hasFailed ? null : (
        <BlocksSkeleton />
      )}
    </>
  );
};

/** One shipment of a placed order, from the shop to the door. */
export const OrderScreenComponent = ({state, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const handlers = useMemo(() => makeHandlers(dispatch), [dispatch]);
  const {shipment} = state;
  const isFocused = useIsScreenFocused();
  useScreenNameAnnounce(t('title'));
  useEffect(() => {
    if (isFocused) dispatch(msgs.updateNeedToSkipRefresh(false));
  }, [dispatch, isFocused]);
  return (
    <View style={styles.screen} testID="OrderScreen">
      {shipment?.deliveryMap ? (
        <MapBackdrop shipment={shipment} isRestaurant={state.isRestaurant} onBackPress={handlers.close} />
      ) : (
        <OrderHeader
          shipment={shipment}
          onBackPress={handlers.close}
          onNumberPress={handlers.copyShipmentNumber}
        />
      )}
      <ScrollView
        style={[styles.page, shipment?.deliveryMap && styles.overMap]}
        contentContainerStyle={[styles.blocks, shipment?.deliveryMap && styles.blocksOverMap]}
        refreshControl={<NativeRefreshControl refreshing={state.isReloading} onRefresh={handlers.reload} />}
      >
        <Blocks state={state} handlers={handlers} />
      </ScrollView>
    </View>
  );
};

export const OrderScreen = connectToRoute(moduleDefinition, OrderScreenComponent, selector);

const stylesheet = createStyleSheet(({colors, paddings, roundings}, {insets}) => ({
  screen: {flex: 1, backgroundColor: colors.background.backgroundPrimary},
  page: {flex: 1},
  overMap: {marginTop: -OVERLAP, borderTopLeftRadius: roundings.x10, borderTopRightRadius: roundings.x10},
  blocksOverMap: {paddingTop: 0},
  blocks: {gap: paddings.x4, paddingTop: paddings.x4, paddingBottom: paddings.x8 + insets.bottom},
}));
