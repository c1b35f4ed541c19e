import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useComputed, useSignal} from '@lmco/core-runtime/views';
import {selectIsAuthorizedFromStateProvider} from '@lmco/smodule-auth';
import {useEffect} from 'react';
import {spawnOrderWidgetsModule} from './api';
import {orderWidgets} from './ids';
import {ORDER_LINE_HEIGHT, savedOrdersHeight} from './reserved-height';
import {getSelector} from './selectors';
import type {State} from './state';

/** The state while the code of the module is still loading. */
const UNKNOWN: State = {
  type: 'LOADING',
  data: {instanceID: '', orderRateType: 'default', request: 0},
  subscribers: {widgets: [], stateType: []},
};

const widgetsState = createMemo(() => orderWidgets.read(stateProvider) ?? UNKNOWN);

/** Returns the state of the module, and spawns it if it isn't running. */
export const useOrderWidgetsState = (): State => {
  useEffect(() => void spawnOrderWidgetsModule(), []);
  return useSignal(widgetsState).state;
};

type RetailerId = string | number | undefined;

const readReservedHeight = (retailerId: RetailerId, hasSpaceForCards: boolean): number => {
  const widgets = orderWidgets.read(stateProvider)?.data.orderWidgets;
  if (widgets?.length === 0) return 0;
  const height = savedOrdersHeight.read(stateProvider)?.height ?? 0;
  const isWhole =
    retailerId === undefined ||
    (hasSpaceForCards && widgets?.some(({retailer}) => String(retailer.id) === String(retailerId)));
  return isWhole ? height : Math.min(height, ORDER_LINE_HEIGHT);
};

/**
 * Returns the height to reserve for orders that may still arrive. On the screen of a retailer, orders from
 * other retailers are only a line. The same applies to all orders if only the space of a line was reserved.
 */
export const useReservedOrdersHeight = (retailerId?: RetailerId, hasSpaceForCards = true): number =>
  useComputed(() => readReservedHeight(retailerId, hasSpaceForCards), [retailerId, hasSpaceForCards]);

const hasOrders = (): boolean => (orderWidgets.read(stateProvider)?.data.orderWidgets?.length ?? 0) > 0;

/** Whether there are orders. This doesn't spawn the module. */
export const useHasOrders = (): boolean => useComputed(hasOrders, []);

/** Whether it is unknown if the space will be needed, because this device hasn't shown any orders yet. */
const isHeightUncertain = (): boolean =>
  savedOrdersHeight.read(stateProvider)?.isDefaultHeight === true &&
  selectIsAuthorizedFromStateProvider(stateProvider) &&
  orderWidgets.read(stateProvider)?.data.orderWidgets === undefined;

export const useIsOrdersHeightUncertain = (): boolean => useComputed(isHeightUncertain, []);

export const useDepricatedOrderWidgetsState = () => getSelector(useOrderWidgetsState());
