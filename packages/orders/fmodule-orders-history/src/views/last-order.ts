import {useNavigateToOrderAssemblyScreen} from '@lmco/fmodule-order-assembly/views';
import {OrderRepeatSource} from '@lmco/smodule-analytics';
import {EShipmentState} from '@lmco/smodule-current-order';
import {useGetShipments} from '@lmco/smodule-order-repository/views';

const STATES = Object.values(EShipmentState);

const findState = (state: string | null | undefined) =>
  STATES.find(known => known === state) ?? EShipmentState.CANCELED;

/** Returns a function that opens the products of the previous order, or `undefined` if no order is known. */
export const useNavigateToLastOrder = (): (() => void) | undefined => {
  const shipment = useGetShipments()?.[0];
  const navigate = useNavigateToOrderAssemblyScreen({
    storeId: shipment?.storeId ?? -1,
    retailerId: shipment?.retailer.serverId ?? -1,
    shipmentState: findState(shipment?.state),
    shipmentNumber: shipment?.number ?? '',
    shipmentId: shipment?.id,
    typeDelivery: shipment?.shippingMethodKind,
    readonly: false,
    orderAnalyticsSource: 'previous_order',
    hasAdditionalOrderButton: false,
    repeatOrderAnalyticsSource: OrderRepeatSource.PreviousOrder,
  });
  return shipment && navigate;
};
