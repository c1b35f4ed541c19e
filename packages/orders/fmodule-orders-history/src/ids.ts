import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const ORDER_HISTORY_SCREEN_NAME = 'OrderHistoryScreen';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [ORDER_HISTORY_SCREEN_NAME]: {readonly source?: string};
  }
}

export const ordersHistory = multiModule<Msg, State>('fmodule-orders-history');
export const {moduleId: definitionId} = ordersHistory;

/** Spawns a new list, which is disposed with its screen. */
export const spawnOrdersHistoryModule = ordersHistory.spawn;
