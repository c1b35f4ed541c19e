/** Where the customer has pressed the button for tips. */
export const EOrderTipsClickedSource = {
  historyOrders: 'history_orders',
  orderDetails: 'order_details',
} as const;
export type EOrderTipsClickedSource = (typeof EOrderTipsClickedSource)[keyof typeof EOrderTipsClickedSource];

type Properties = Readonly<Record<string, unknown>>;

/**
 * Creates the analytics events that several features for placed orders send. The caller decides how to send
 * them.
 */
export const ordersEventsCreator = <Sent>(send: (eventName: string, properties: Properties) => Sent) => {
  const event = (eventName: string) => (properties: Properties) => send(eventName, properties);
  return {
    orderTipsClicked: event('Order Tips Clicked'),
    orderTipsForPartnerClicked: event('Order Tips For Partner Clicked'),
    orderRepeatClicked: event('Repeat Order Button Clicked'),
    repeatOrderImpossiblePopupViewed: event('Repeat Order Impossible Popup Viewed'),
  };
};
