import {pair} from '@lmco/core-runtime';
import {OrderRepeatSource} from '@lmco/smodule-analytics';
import {openOrderAction} from '@lmco/smodule-order-widgets';
import {msgs} from './messages';
import type {PartialUpdate} from './partial-update';
import {getOrderRequest, requestDetails} from './requests';
import type {OrderInfoState} from './state';

/** Describes the shipment for actions of other modules. */
export const toActedShipment = ({
  data: {order, shipment, shipmentNumber, additionalOrder},
}: OrderInfoState) => ({
  orderNumber: order?.number ?? '',
  shipmentNumber: shipment?.number ?? shipmentNumber,
  source: OrderRepeatSource.OrderInfo,
  item: additionalOrder,
});

/** Handles the rating of a delivered order, and the tips for the people who worked on it. */
export const handleOrderRateMsgs: PartialUpdate = (msg, state, env) => {
  switch (msg.type) {
    case 'rateOrder':
      return pair(state, openOrderAction('rate', {...toActedShipment(state), rate: msg.data}, env));
    case 'pressTips':
      return pair(
        state,
        openOrderAction(
          'tips',
          {
            ...toActedShipment(state),
            item: msg.data,
            onDone: {moduleId: env.id, resultMsg: msgs.tipsSent.type},
          },
          env,
        ),
      );
    case 'tipsSent':
      return pair(state, requestDetails(getOrderRequest(state, env)));
    default:
      return undefined;
  }
};
