import {keepTrying} from '@lmco/core-utils';
import {useIsRated} from '@lmco/fmodule-order-rate/views';
import {EShipmentState} from '@lmco/smodule-current-order';
import {hasOrderAction} from '@lmco/smodule-order-widgets';
import {lazy, Suspense} from 'react';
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
  readonly isDelivered: boolean;
  readonly onRate: (rate: number) => void;
};

/** Stars for an order that has come. */
export const LateRate = ({order, shipment, isDelivered, onRate}: RateProps) => {
  const isRated = useIsRated(shipment.number ?? '');
  const canRate = isDelivered && !isRated && shipment.review?.possible === true && hasOrderAction('rate');
  return <Suspense>{canRate ? <Rate order={order} shipment={shipment} onRate={onRate} /> : null}</Suspense>;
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

/** Goods for an order that is still being collected. They close the page: what comes late moves nothing there. */
export const LateGoods = ({order, shipment, onAdd}: GoodsProps) => {
  const canAdd = Boolean(shipment.merge?.possible) && hasOrderAction('additionalOrder');
  return (
    <Suspense>{canAdd ? <GoodsToAdd order={order} shipment={shipment} onAdd={onAdd} /> : null}</Suspense>
  );
};
