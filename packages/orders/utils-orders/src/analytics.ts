/** Where tips were pressed. */
export const EOrderTipsClickedSource = {
  historyOrders: 'history_orders',
  orderDetails: 'order_details',
} as const;
export type EOrderTipsClickedSource = (typeof EOrderTipsClickedSource)[keyof typeof EOrderTipsClickedSource];

type Properties = Readonly<Record<string, unknown>>;

/** Names the events that several places of placed orders send; how they go out is the caller's matter. */
export const ordersEventsCreator = <Sent>(send: (eventName: string, properties: Properties) => Sent) => {
  const event = (eventName: string) => (properties: Properties) => send(eventName, properties);
  return {
    orderTipsClicked: event('Order Tips Clicked'),
    orderTipsForPartnerClicked: event('Order Tips For Partner Clicked'),
    orderRepeatClicked: event('Repeat Order Button Clicked'),
    repeatOrderImpossiblePopupViewed: event('Repeat Order Impossible Popup Viewed'),
  };
};
