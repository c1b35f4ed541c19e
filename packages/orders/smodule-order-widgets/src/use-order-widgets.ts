import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {useEffect} from 'react';
import {spawnOrderWidgetsModule} from './api';
import {orderWidgets} from './ids';
import {ordersRoom} from './room';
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

const room = createMemo(() => {
  const hasNone = orderWidgets.read(stateProvider)?.data.orderWidgets?.length === 0;
  return hasNone ? 0 : (ordersRoom.read(stateProvider)?.height ?? 0);
});

/** The height to keep for orders that may still come. */
export const useOrdersRoom = (): number => useSignal(room).state;

export const useDepricatedOrderWidgetsState = () => getSelector(useOrderWidgetsState());
