import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const LOTTERY_TICKETS_SCREEN = 'LOTTERY_TICKETS_SCREEN';

/** The order item whose tickets are shown. */
export type Flags = {readonly lineItemUuid: string};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [LOTTERY_TICKETS_SCREEN]: Flags;
  }
}

export const lottery = multiModule<Msg, State, Flags>('fmodule-lottery-tickets');
export const lotteryModuleDefinitionId = lottery.moduleId;
