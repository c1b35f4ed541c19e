import {late} from '@lmco/core-runtime/views';
import {useIsRated} from '@lmco/fmodule-order-rate/views';
import {EShipmentState} from '@lmco/smodule-current-order';
import {hasOrderAction} from '@lmco/smodule-order-widgets';
import {View} from 'react-native';
import {isFinished} from '../data';
import type {RecommendedProduct} from '../messages';
import type {KnownOrder, KnownShipment} from '../state';

// The order comes first: these need answers of their own anyway.
const Rate = late(async () => (await import('./order-extras')).Rate);
const Accruals = late(async () => (await import('./order-extras')).Accruals);
const CompanyOrder = late(async () => (await import('./company-order')).CompanyOrder);
const GoodsToAdd = late(async () => (await import('./order-extras')).GoodsToAdd);
export const LateNotifications = late(async () => (await import('./order-extras')).Notifications);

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
      <Rate order={order} shipment={shipment} onRate={onRate} />
    </View>
  ) : null;
};

export const LateAccruals = ({order, shipment}: Props) =>
  shipment.state === EShipmentState.CANCELED ? null : <Accruals order={order} shipment={shipment} />;

type CompanyProps = Pick<Props, 'order'> & {
  readonly shipmentNumber: string;
  readonly hasSmsButton: boolean;
  readonly loadedAt: number | undefined;
};

/** Who pays, and the papers: only of a company's order. */
export const LateCompany = (props: CompanyProps) =>
  props.order.company?.id ? <CompanyOrder {...props} /> : null;

type GoodsProps = Props & {readonly onAdd: (recommended: RecommendedProduct) => void};

/** Goods that can still go into the bag, or that none can. They close the page: what comes late moves nothing there. */
export const LateGoods = (props: GoodsProps) =>
  isFinished(props.shipment) || !hasOrderAction('additionalOrder') ? null : <GoodsToAdd {...props} />;
