import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useComputed, useSignal} from '@lmco/core-runtime/views';
import {selectIsAuthorizedFromStateProvider} from '@lmco/smodule-auth';
import {useEffect} from 'react';
import {spawnOrderWidgetsModule} from './api';
import {orderWidgets} from './ids';
import {ORDER_LINE_HEIGHT, ordersRoom} from './room';
import {getSelector} from './selectors';
import type {State} from './state';

/** Until the service's code is there nothing is known. */
const UNKNOWN: State = {
  type: 'LOADING',
  data: {instanceID: '', orderRateType: 'default', request: 0},
  subscribers: {widgets: [], stateType: []},
};

const widgetsState = createMemo(() => orderWidgets.read(stateProvider) ?? UNKNOWN);

/** The service's state; a view that asks for it starts the service. */
export const useOrderWidgetsState = (): State => {
  useEffect(() => void spawnOrderWidgetsModule(), []);
  return useSignal(widgetsState).state;
};

type RetailerId = string | number | undefined;

const readRoom = (retailerId: RetailerId, hasRoom: boolean): number => {
  const widgets = orderWidgets.read(stateProvider)?.data.orderWidgets;
  if (widgets?.length === 0) return 0;
  const height = ordersRoom.read(stateProvider)?.height ?? 0;
  const isWhole =
    retailerId === undefined ||
    (hasRoom && widgets?.some(({retailer}) => String(retailer.id) === String(retailerId)));
  return isWhole ? height : Math.min(height, ORDER_LINE_HEIGHT);
};

/**
 * The height to keep for orders that may still come; on a shop's page those of others are but a line, and so are all where
 * only a line's room was kept.
 */
export const useOrdersRoom = (retailerId?: RetailerId, hasRoom = true): number =>
  useComputed(() => readRoom(retailerId, hasRoom), [retailerId, hasRoom]);

const hasOrders = (): boolean => (orderWidgets.read(stateProvider)?.data.orderWidgets?.length ?? 0) > 0;

/** Starts no service, as the room doesn't. */
export const useHasOrders = (): boolean => useComputed(hasOrders, []);

/** On a phone that has shown none yet: whether their room will be needed. */
const isRoomUncertain = (): boolean =>
  ordersRoom.read(stateProvider)?.isGuess === true &&
  selectIsAuthorizedFromStateProvider(stateProvider) &&
  orderWidgets.read(stateProvider)?.data.orderWidgets === undefined;

export const useIsOrdersRoomUncertain = (): boolean => useComputed(isRoomUncertain, []);

export const useDepricatedOrderWidgetsState = () => getSelector(useOrderWidgetsState());
