import type {AppStateChange} from '@lmco/core-device';
import type {MessageOf, RemoveSubscriber, SpawnAnswer} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {ProductActionSource} from '@lmco/smodule-analytics';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {ActedShipment, OrderActionKind} from './actions';
import type {activeClaimMsgs} from './active-claims';
import type {WidgetsSeen} from './analytics';
import type {OrderWidgetsAnswer} from './server';
import type {OrderWidget, StateTypeSubscriber, WidgetsSubscriber} from './state';

export type PressedWidget = {
  readonly widget: OrderWidget;
  readonly source: string;
  readonly cancelButtonClickedSource?: string | undefined;
  /** Analytics source for the products of the order. */
  readonly productSource?: ProductActionSource | undefined;
};

/** Sent as the query of the request. */
export type FetchParams = Readonly<Record<string, string | number | boolean | undefined>>;

export const msgs = m.messages(
  {
    FETCH_ORDER_WIDGETS: m.payload<FetchParams>(),
    FETCH_ORDER_WIDGETS_RESULT: m.payload<HttpAnswer<OrderWidgetsAnswer, number>>(),
    /** A screen with the order cards was opened. */
    pageOpened: m.payload('void'),
    HERE_I_COME_MODULE_SPAWNED: m.payload<SpawnAnswer>(),
    /** The customer has told the store that they have arrived. */
    CUSTOMER_ARRIVED: m.payload<unknown>(),
    APP_STATE_CHANGED: m.payload<AppStateChange>(),
    UPDATE_AUTHORIZATION_STATUS: m.payload<boolean>(),
    /** Cards became visible. */
    WIDGETS_SEEN: m.payload<WidgetsSeen>(),
    WIDGET_PRESSED: m.payload<PressedWidget>(),
    ACTION_PRESSED: m.payload<ActedShipment & {readonly kind: OrderActionKind}>(),
    HERE_I_COME_PRESSED: m.payload<Pick<PressedWidget, 'widget'> & {readonly source?: string | undefined}>(),
    ADD_ORDER_WIDGETS_SUBSCRIBER: m.payload<WidgetsSubscriber>(),
    REMOVE_ORDER_WIDGETS_SUBSCRIBER: m.payload<string | RemoveSubscriber>(),
    ADD_ORDER_WIDGETS_STATE_TYPE_SUBSCRIBER: m.payload<StateTypeSubscriber>(),
    REMOVE_ORDER_WIDGETS_STATE_TYPE_SUBSCRIBER: m.payload<string | RemoveSubscriber>(),
  },
  'order-widgets',
);
export type Msg = MessageOf<typeof msgs> | MessageOf<typeof activeClaimMsgs>;

export const EMsgType = {
  FETCH_ORDER_WIDGETS_RESULT: msgs.FETCH_ORDER_WIDGETS_RESULT.type,
  HERE_I_COME_MODULE_SPAWNED: msgs.HERE_I_COME_MODULE_SPAWNED.type,
  APP_STATE_CHANGED: msgs.APP_STATE_CHANGED.type,
  UPDATE_AUTHORIZATION_STATUS: msgs.UPDATE_AUTHORIZATION_STATUS.type,
} as const;

export const makeFetchOrderWidgetsMsg = msgs.FETCH_ORDER_WIDGETS;
export const makeAddOrderWidgetsSubscriberMsg = msgs.ADD_ORDER_WIDGETS_SUBSCRIBER;
export const makeRemoveOrderWidgetsSubscriberMsg = msgs.REMOVE_ORDER_WIDGETS_SUBSCRIBER;
export const makeAddOrderWidgetsStateTypeSubscriberMsg = msgs.ADD_ORDER_WIDGETS_STATE_TYPE_SUBSCRIBER;
export const makeRemoveOrderWidgetsStateTypeSubscriberMsg = msgs.REMOVE_ORDER_WIDGETS_STATE_TYPE_SUBSCRIBER;
