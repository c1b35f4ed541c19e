import type {Effects} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {getAnalyticsExecutorRole, publicOrderTipsTransferApi} from '@lmco/fmodule-order-tips-transfer';
import {OrderRepeatSource, publicAnalyticsApi} from '@lmco/smodule-analytics';
import type {ActedShipment} from '@lmco/smodule-order-widgets';
import {EOrderTipsClickedSource, ordersEventsCreator} from '@lmco/utils-orders';
import {ShippingTeamMemberRoles} from './server';

const events = ordersEventsCreator((eventName, eventData) =>
  publicAnalyticsApi.trackEvent({eventName, eventData}),
);

/** The item of the action if the customer has pressed a person, not an order. */
const PersonSchema = z.object({uuid: z.string(), role: z.enum(ShippingTeamMemberRoles)});

const SOURCES: Readonly<Record<string, string>> = {
  [OrderRepeatSource.OrdersHistory]: EOrderTipsClickedSource.historyOrders,
  [OrderRepeatSource.OrderInfo]: EOrderTipsClickedSource.orderDetails,
};

/**
 * Opens the amounts directly from the buttons of an order, because that screen also shows all people side by
 * side.
 */
export const openTips = ({orderNumber, shipmentNumber, item, onDone, ...pressed}: ActedShipment): Effects => {
  const source = SOURCES[pressed.source] ?? pressed.source;
  const person = z.safeParse(PersonSchema, item).data;
  return [
    person
      ? events.orderTipsForPartnerClicked({
          orderNumber,
          partnerRole: getAnalyticsExecutorRole(person.role),
          source,
        })
      : events.orderTipsClicked({orderNumber, source}),
    publicOrderTipsTransferApi.spawnModuleEffect({
      orderNumber,
      shipmentNumber,
      shippingPartners: [],
      preselectedShippingPartnerUuid: person?.uuid ?? '',
      source,
      onSent: onDone,
    }),
  ];
};
