import {lateComponent} from '@lmco/core-runtime/views';
import {useIsRated} from '@lmco/fmodule-order-rate/views';
import {EShipmentState} from '@lmco/smodule-current-order';
import {hasOrderAction} from '@lmco/smodule-order-widgets';
import {View} from 'react-native';
import {isFinished} from '../data';
import type {RecommendedProduct} from '../messages';
import type {KnownOrder, KnownShipment} from '../state';

// Loaded after the order, because these components wait for their own responses anyway.
const Rate = lateComponent(async () => (await import('./order-extras')).Rate);
const Accruals = lateComponent(async () => (await import('./order-extras')).Accruals);
const CompanyOrder = lateComponent(async () => (await import('./company-order')).CompanyOrder);
const GoodsToAdd = lateComponent(async () => (await import('./order-extras')).GoodsToAdd);
export const LateNotifications = lateComponent(async () => (await import('./order-extras')).Notifications);

type Props = {
  readonly order: KnownOrder;
  readonly shipment: KnownShipment;
};

type RateProps = Props & {
  readonly onRate: (rate: number) => void;
};

/** Height of a line of text with the stars below it. */
const RATE_HEIGHT = 60;

/** Stars for a delivered order. Their space is reserved until they are loaded. */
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

/** The payer and the documents, for company orders only. */
export const LateCompany = (props: CompanyProps) =>
  props.order.company?.id ? <CompanyOrder {...props} /> : null;

type GoodsProps = Props & {readonly onAdd: (recommended: RecommendedProduct) => void};

/**
 * Products that can still be added to the order, or a note that none can. They are at the end of the screen,
 * so they move nothing if they load late.
 */
export const LateGoods = (props: GoodsProps) =>
  isFinished(props.shipment) || !hasOrderAction('additionalOrder') ? null : <GoodsToAdd {...props} />;
