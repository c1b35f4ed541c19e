import type {Effects, Invoker, RemoveSubscriber, StateSource} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import type {DateInput} from '@lmco/core-utils';
import {isToday} from '@lmco/core-utils';
import type {MergeRequest} from '@lmco/smodule-additional-order';
import type {OrderWidget} from '@lmco/smodule-order-widgets';
import {orderWidgets, publicOrderWidgetsApi} from '@lmco/smodule-order-widgets';
import {dateFormatter} from '@lmco/utils-formatters';
import {cartAdditionalOrders} from './ids';
import {cartAdditionalOrdersMsgs as msgs} from './messages';
import type {MergeTarget, State} from './state';
import {getMergeTargets, initialState} from './state';
import {t} from './texts';

type Offered = {readonly widget: OrderWidget; readonly isOnly: boolean};

const describeEnd = (endsAt: DateInput): string => {
  const time = dateFormatter.getTime(endsAt);
  const day = dateFormatter.getDateWithTodayReplace(endsAt);
  return isToday(endsAt) ? t('today', {time}) : t('anotherDay', {day, time});
};

/** Of several orders each says what it costs: that tells them apart. */
const toTarget = ({
  widget: {number, orderNumber, total, deliveryWindowInfo},
  isOnly,
}: Offered): MergeTarget => ({
  number,
  targetShipmentNumber: number,
  targetOrderNumber: orderNumber,
  title: t('title'),
  text: t(isOnly || !total ? 'text' : 'textOfSeveral', {
    when: describeEnd(deliveryWindowInfo.endsAt),
    total: total ?? 0,
  }),
  buttonText: t('button'),
  isLoading: false,
});

/**
 * The orders into which the goods of a store can go. They are known before the cart opens, so the offer is there with its
 * first rows.
 */
export const findMergeTargets = (from: StateSource, storeId: number): readonly MergeTarget[] =>
  getMergeTargets(
    cartAdditionalOrders.read(from) ?? initialState,
    (orderWidgets.read(from)?.data.orderWidgets ?? [])
      .filter(widget => widget.merge?.possible && widget.storeId === storeId)
      .map((widget, _, {length}) => toTarget({widget, isOnly: length === 1})),
  );

const subscribeOnStateChange = (subscriber: Invoker<State>): Effects => [
  cartAdditionalOrders.start(),
  cartAdditionalOrders.send(msgs.addSubscriberOnStateChanged(subscriber)),
];

export const publicCartAdditionalOrdersApi = {
  spawnModule: cartAdditionalOrders.spawn,
  /** The subscriber hears of every change; the service runs from then on. */
  subscribeOnStateChange,
  unsubscribeOnStateChange: (leaving: RemoveSubscriber): Effects =>
    cartAdditionalOrders.send(msgs.removeSubscriberOnStateChanged(leaving)),
  /** Tells when orders have moved on. Who has none that takes goods isn't bothered. */
  followOrders: (from: StateSource, subscriber: Invoker<unknown>): Effects => {
    const known = orderWidgets.read(from)?.data.orderWidgets;
    return !known || known.some(({merge}) => merge?.possible)
      ? publicOrderWidgetsApi.addOrderWidgetsSubscriber(subscriber)
      : none();
  },
  hide: (shipmentNumber: string, subscriber: Invoker<State>): Effects => [
    subscribeOnStateChange(subscriber),
    cartAdditionalOrders.send(msgs.hideAdditionalOrderItem(shipmentNumber)),
  ],
  merge: (request: MergeRequest, subscriber: Invoker<State>): Effects => [
    subscribeOnStateChange(subscriber),
    cartAdditionalOrders.send(msgs.mergeToAdditionalOrder(request)),
  ],
};
