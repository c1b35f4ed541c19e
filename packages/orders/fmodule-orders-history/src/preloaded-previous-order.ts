import {createReaction, stateProvider, untrack} from '@lmco/core-runtime';
import {noop, retryUntilSuccess, whenIdle} from '@lmco/core-utils';
import {EShipmentState} from '@lmco/smodule-current-order';
import {loadPreviousOrder, reloadPreviousOrder} from '@lmco/smodule-order-repository';
import {orderWidgets} from '@lmco/smodule-order-widgets';
import type {ComponentType} from 'react';
import type {PreviousOrderProps} from './views/previous-order';

let view: ComponentType<PreviousOrderProps> | undefined;

/** Returns `undefined` until the code is loaded. */
export const findPreviousOrderView = () => view;

export const loadPreviousOrderView = async () => {
  const {LoadedPreviousOrder} = await retryUntilSuccess(() => import('./views/previous-order'));
  view = LoadedPreviousOrder;
  return LoadedPreviousOrder;
};

/** The app may stay open for days, so the previous order is reloaded when an active order has ended. */
const reloadAfterActiveOrders = (onOrderEnd: () => void): void => {
  let before: readonly string[] = [];
  createReaction(() => {
    const widgets = orderWidgets.read(stateProvider)?.data.orderWidgets ?? [];
    const underWay = widgets
      .filter(({shipmentStatus}) => shipmentStatus !== EShipmentState.SHIPPED)
      .map(({number}) => number);
    const isOver = before.some(number => !underWay.includes(number));
    before = underWay;
    if (!isOver) return;
    untrack(() => {
      reloadPreviousOrder().catch(noop);
      onOrderEnd();
    });
  });
};

/**
 * The startup step that loads the previous order once the device is idle. It can be shown above the products
 * of a store only if it is known when that screen opens. `onOrderEnd` is called when an active order ends.
 */
export const makePreviousOrder = (onOrderEnd: () => void) => ({
  id: 'previous-order',
  run: (resolve: () => void): void => {
    resolve();
    const prepare = async () => {
      await whenIdle();
      reloadAfterActiveOrders(onOrderEnd);
      await Promise.all([loadPreviousOrder(), loadPreviousOrderView()]);
    };
    prepare().catch(noop);
  },
});
