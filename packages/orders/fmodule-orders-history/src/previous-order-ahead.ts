import {createReaction, stateProvider, untrack} from '@lmco/core-runtime';
import {keepTrying, noop, whenIdle} from '@lmco/core-utils';
import {EShipmentState} from '@lmco/smodule-current-order';
import {askPreviousOrder, askPreviousOrderAnew} from '@lmco/smodule-order-repository';
import {orderWidgets} from '@lmco/smodule-order-widgets';
import type {ComponentType} from 'react';
import type {PreviousOrderProps} from './views/previous-order';

let view: ComponentType<PreviousOrderProps> | undefined;

/** Nothing until its code is there. */
export const findPreviousOrderView = () => view;

export const loadPreviousOrderView = async () => {
  const {LoadedPreviousOrder} = await keepTrying(() => import('./views/previous-order'));
  view = LoadedPreviousOrder;
  return LoadedPreviousOrder;
};

/** The app may stay open for days: an order that was under way and isn't any more is the last one now. */
const followOrders = (): void => {
  let before: readonly string[] = [];
  createReaction(() => {
    const widgets = orderWidgets.read(stateProvider)?.data.orderWidgets ?? [];
    const underWay = widgets
      .filter(({shipmentStatus}) => shipmentStatus !== EShipmentState.SHIPPED)
      .map(({number}) => number);
    const isOver = before.some(number => !underWay.includes(number));
    before = underWay;
    if (isOver) untrack(() => void askPreviousOrderAnew().catch(noop));
  });
};

/**
 * The step of the start that gets what the customer has ordered last, once the device rests: above the goods of a shop
 * it can only stand if it is known when the page opens.
 */
export const makePreviousOrder = () => ({
  id: 'previous-order',
  run: (resolve: () => void): void => {
    resolve();
    const prepare = async () => {
      await whenIdle();
      followOrders();
      await Promise.all([askPreviousOrder(), loadPreviousOrderView()]);
    };
    prepare().catch(noop);
  },
});
