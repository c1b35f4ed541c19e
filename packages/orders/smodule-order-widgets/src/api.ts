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
import {savedOrdersHeight} from './reserved-height';
import type {OrderWidget, StateTypeSubscriber, WidgetsSubscriber} from './state';

export const publicOrderWidgetsApi = {
  /**
   * Reloads the order cards. Code that changes an order returns this effect too, so that the card shows the
   * change.
   */
  fetchOrderWidgets: (params: FetchParams = {}): DispatchEffect =>
    orderWidgets.send(makeFetchOrderWidgetsMsg(params)),
  /** Notifies the subscriber of the orders at once, if they are known, and after every change. */
  addOrderWidgetsSubscriber: (subscriber: WidgetsSubscriber): DispatchEffect =>
    orderWidgets.send(makeAddOrderWidgetsSubscriberMsg(subscriber)),
  removeOrderWidgetsSubscriber: (instanceId: string): DispatchEffect =>
    orderWidgets.send(makeRemoveOrderWidgetsSubscriberMsg(instanceId)),
  addOrderWidgetsStateTypeSubscriber: (subscriber: StateTypeSubscriber): DispatchEffect =>
    orderWidgets.send(makeAddOrderWidgetsStateTypeSubscriberMsg(subscriber)),
  removeOrderWidgetsStateTypeSubscriber: (instanceId: string): DispatchEffect =>
    orderWidgets.send(makeRemoveOrderWidgetsStateTypeSubscriberMsg(instanceId)),
};

/** Spawns the module, or returns the running instance. */
export const spawnOrderWidgetsModule = orderWidgets.spawn;

/** The startup step that spawns the module. It doesn't wait for the orders. */
export const makeSpawnOrderWidgetsModule = () => ({
  id: orderWidgetsModuleId,
  run: (resolve: () => void): void => {
    savedOrdersHeight.spawn();
    void spawnOrderWidgetsModule();
    resolve();
  },
});

const dispatchToWidgets = (message: Msg): void => {
  void spawnOrderWidgetsModule().then(([, {dispatch}]) => dispatch(message));
};

/** For code outside of module updates. */
export const publicOrderWidgetsDeprecatedApi = {
  fetchOrderWidgets: (params: FetchParams = {}): void => dispatchToWidgets(makeFetchOrderWidgetsMsg(params)),
  /** Loads the orders, unless another screen has just done so. */
  openPage: (): void => dispatchToWidgets(msgs.pageOpened()),
  spawnOrderWidgetsModule,
  getOrderWidgets: (): readonly OrderWidget[] | undefined => {
    const handle = orderWidgets.find();
    return handle && untrack(handle.state).data.orderWidgets;
  },
};
