import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {RaffleState, State} from './state';

/** The prize draw that runs now, and how each place of the app presents it. */
export const raffle = lateModule<Msg, RaffleState, undefined, State>('smodule-raffle-entry-point', 'smodule');
export const raffleInstanceModuleId = raffle.id;
