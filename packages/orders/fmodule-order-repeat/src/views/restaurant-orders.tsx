import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PageBlock, Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {LateOrderWidgets} from '@lmco/fmodule-order-widgets/views';
import {EComeButtonClickedSource, OrderRepeatSource} from '@lmco/smodule-analytics';
import {usePreviousOrder} from '@lmco/smodule-order-repository/views';
import {combineTestID} from '@lmco/utils-views';
import type {OrderRepeatFlags, ShipmentForRepeat} from '../ids';
import {t} from '../texts';
import {OrderRepeatButton} from './order-repeat-button';

const RESTAURANT = 'restaurant';

/** For the screen of a restaurant: repeats the last order from there. */
export const RestaurantScreenRepeatOrderButton = (flags: OrderRepeatFlags) => (
  <PageBlock title={t('restaurant.title')} subtitle={t('restaurant.subtitle')}>
    <OrderRepeatButton key={flags.shipmentForRepeat.number} {...flags} prefixTestID="RestaurantRepeat" />
  </PageBlock>
);

/** For the list of restaurants: repeats the last order if it came from a restaurant. */
export const RestaurantsListRepeatOrderBlock = () => {
  const shipment = usePreviousOrder()?.shipments.find(({vertical}) => vertical === RESTAURANT);
  return shipment ? (
    <PageBlock title={t('restaurant.titleOf', {name: shipment.retailer.name})}>
      <OrderRepeatButton
        key={shipment.number}
        shipmentForRepeat={{number: shipment.number, state: shipment.state, vertical: RESTAURANT}}
        analyticsSource={OrderRepeatSource.StoreFilter}
        prefixTestID="RestaurantsRepeat"
      />
    </PageBlock>
  ) : null;
};

type Props = {
  readonly testID?: string;
  readonly hideShadow?: boolean;
  readonly hasActiveOrders: boolean;
  /** The retailer that the screen is about. */
  readonly retailerId?: string | number | undefined;
  readonly shipmentForRepeat?: ShipmentForRepeat | null;
};

/** For the screen of a restaurant: the active orders, or the last order to repeat it. */
export const PreviousOrder = (props: Props) => {
  const {testID, hideShadow, hasActiveOrders, retailerId, shipmentForRepeat = null} = props;
  const {styles} = useStyles(stylesheet);
  if (hasActiveOrders)
    return (
      <LateOrderWidgets
        retailerId={retailerId}
        isNeedSkipFetchOnMount
        isNeedSkipRefresh
        shippedOrderButtonStyle="secondary"
        shippedWidgetStyle={styles.shipped}
        hideShadow={hideShadow}
        analyticSource={OrderRepeatSource.MainRetailerPageActiveOrderBanner}
        cancelButtonClickedSource="main_retailer_widget"
        source={EComeButtonClickedSource.Retailer}
        widgetSource="main_retailer_widget"
        testID={combineTestID(testID, 'WidgetCarousel')}
      />
    );
  return shipmentForRepeat ? (
    <RestaurantScreenRepeatOrderButton
      shipmentForRepeat={shipmentForRepeat}
      analyticsSource={OrderRepeatSource.MainRetailerLastOrder}
    />
  ) : null;
};

/** Reserves the space while the screen loads. */
export const PreviousOrderSkeleton = () => (
  <PageBlock>
    <Skeleton padding={0}>
      <Rectangle width="60%" height={24} borderRadius={8} marginBottom={8} />
      <Rectangle width="80%" height={16} borderRadius={6} marginBottom={12} />
      <Rectangle width="100%" height={48} borderRadius={24} />
    </Skeleton>
  </PageBlock>
);

const stylesheet = createStyleSheet(({colors}) => ({
  shipped: {backgroundColor: colors.surface.surfacePrimary},
}));
