import {keepTrying} from '@lmco/core-utils';
import {useIsRated} from '@lmco/fmodule-order-rate/views';
import {EShipmentState} from '@lmco/smodule-current-order';
import {hasOrderAction} from '@lmco/smodule-order-widgets';
import {lazy, Suspense} from 'react';
import {View} from 'react-native';
import {isFinished} from '../data';
import type {RecommendedProduct} from '../messages';
import type {KnownOrder, KnownShipment} from '../state';

// The order comes first: these need answers of their own anyway.
const load = () => keepTrying(() => import('./order-extras'));
const Rate = lazy(async () => ({default: (await load()).Rate}));
const Accruals = lazy(async () => ({default: (await load()).Accruals}));
const CompanyOrder = lazy(async () => ({
  default: (await keepTrying(() => import('./company-order'))).CompanyOrder,
}));
const Notifications = lazy(async () => ({default: (await load()).Notifications}));
const GoodsToAdd = lazy(async () => ({default: (await load()).GoodsToAdd}));

type Props = {
  readonly order: KnownOrder;
  readonly shipment: KnownShipment;
};

type RateProps = Props & {
  readonly onRate: (rate: number) => void;
};

/** A line of words, and the stars below it. */
const RATE_HEIGHT = 60;

/** Stars for an order that has come. They have their room before they are there. */
export const LateRate = ({order, shipment, onRate}: RateProps) => {
  const isRated = useIsRated(shipment.number ?? '');
  const isAwaited = shipment.state === EShipmentState.SHIPPED && shipment.review?.possible === true;
  return isAwaited && !isRated && hasOrderAction('rate') ? (
    <View style={{minHeight: RATE_HEIGHT}} testID="OrderRate">
      <Suspense>
        <Rate order={order} shipment={shipment} onRate={onRate} />
      </Suspense>
    </View>
  ) : null;
};

export const LateAccruals = ({order, shipment}: Props) => (
  <Suspense>
    {shipment.state === EShipmentState.CANCELED ? null : <Accruals order={order} shipment={shipment} />}
  </Suspense>
);

type CompanyProps = Pick<Props, 'order'> & {
  readonly shipmentNumber: string;
  readonly hasSmsButton: boolean;
  readonly loadedAt: number | undefined;
};

/** Who pays, and the papers: only of a company's order. */
export const LateCompany = (props: CompanyProps) =>
  props.order.company?.id ? (
    <Suspense>
      <CompanyOrder {...props} />
    </Suspense>
  ) : null;

export const LateNotifications = () => (
  <Suspense>
    <Notifications />
  </Suspense>
);

type GoodsProps = Props & {readonly onAdd: (recommended: RecommendedProduct) => void};

/** Goods that can still go into the bag, or that none can. They close the page: what comes late moves nothing there. */
export const LateGoods = (props: GoodsProps) => (
  <Suspense>
    {isFinished(props.shipment) || !hasOrderAction('additionalOrder') ? null : <GoodsToAdd {...props} />}
  </Suspense>
);
