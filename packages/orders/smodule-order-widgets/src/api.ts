import type {DispatchEffect} from '@lmco/core-runtime';
import {untrack} from '@lmco/core-runtime';
import {orderWidgets, orderWidgetsModuleId} from './ids';
import type {FetchParams, Msg} from './messages';
import {
  makeAddOrderWidgetsStateTypeSubscriberMsg,
  makeAddOrderWidgetsSubscriberMsg,
  makeFetchOrderWidgetsMsg,
  makeRemoveOrderWidgetsStateTypeSubscriberMsg,
  makeRemoveOrderWidgetsSubscriberMsg,
  msgs,
} from './messages';
import {ordersRoom} from './room';
import type {OrderWidget, StateTypeSubscriber, WidgetsSubscriber} from './state';

export const publicOrderWidgetsApi = {
  /** Whoever changes an order returns this too, so that its card says so. */
  fetchOrderWidgets: (params: FetchParams = {}): DispatchEffect =>
    orderWidgets.send(makeFetchOrderWidgetsMsg(params)),
  /** Hears of the orders at once, if they are known, and after every change. */
  addOrderWidgetsSubscriber: (subscriber: WidgetsSubscriber): DispatchEffect =>
    orderWidgets.send(makeAddOrderWidgetsSubscriberMsg(subscriber)),
  removeOrderWidgetsSubscriber: (instanceId: string): DispatchEffect =>
    orderWidgets.send(makeRemoveOrderWidgetsSubscriberMsg(instanceId)),
  addOrderWidgetsStateTypeSubscriber: (subscriber: StateTypeSubscriber): DispatchEffect =>
    orderWidgets.send(makeAddOrderWidgetsStateTypeSubscriberMsg(subscriber)),
  removeOrderWidgetsStateTypeSubscriber: (instanceId: string): DispatchEffect =>
    orderWidgets.send(makeRemoveOrderWidgetsStateTypeSubscriberMsg(instanceId)),
};

/** Starts the service, or gives the one that runs. */
export const spawnOrderWidgetsModule = orderWidgets.spawn;

/** The step of the start that begins the service; nobody waits for its orders. */
export const makeSpawnOrderWidgetsModule = () => ({
  id: orderWidgetsModuleId,
  run: (resolve: () => void): void => {
    ordersRoom.spawn();
    void spawnOrderWidgetsModule();
    resolve();
  },
});

const tell = (message: Msg): void => {
  void spawnOrderWidgetsModule().then(([, {dispatch}]) => dispatch(message));
};

/** For code outside of updates. */
export const publicOrderWidgetsDeprecatedApi = {
  fetchOrderWidgets: (params: FetchParams = {}): void => tell(makeFetchOrderWidgetsMsg(params)),
  /** Asks for the orders, unless another page has just done so. */
  openPage: (): void => tell(msgs.pageOpened()),
  spawnOrderWidgetsModule,
  getOrderWidgets: (): readonly OrderWidget[] | undefined => {
    const handle = orderWidgets.find();
    return handle && untrack(handle.state).data.orderWidgets;
  },
};
