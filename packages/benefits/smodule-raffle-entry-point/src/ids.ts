import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {RaffleState, State} from './state';

/** The current raffle, and its banner for each place in the app. */
export const raffle = lateModule<Msg, RaffleState, undefined, State>('smodule-raffle-entry-point', 'smodule');
export const raffleInstanceModuleId = raffle.id;
