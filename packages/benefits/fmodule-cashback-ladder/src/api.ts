import type {StateSource} from '@lmco/core-runtime';
import type {LadderCart} from './ids';
import {cashbackLadder, msgs} from './ids';
import {getLadderRoom} from './room';

export const publicCashbackLadderApi = {
  /** Whoever starts it ends it. */
  start: cashbackLadder.start,
  changeCart: (cart: LadderCart, instanceId: string) =>
    cashbackLadder.send(msgs.cartChanged(cart), instanceId),
  /** From which sum on more comes back, and how much. Of alcohol nothing does, so there it would be too much said. */
  readNextLevel: (from: StateSource, instanceId: string) => {
    const {ladder, cart} = cashbackLadder.read(from, instanceId) ?? {};
    const {progress = 0, levels = [], nextLevelFrom} = (!cart?.hasAlcohol && ladder) || {};
    const level = levels[Math.floor(progress) + 1];
    return nextLevelFrom !== undefined && level ? {from: nextLevelFrom, level} : undefined;
  },
  /** What it takes in the cart; nothing where there is none. */
  readRoom: (from: StateSource, instanceId: string) => {
    const state = cashbackLadder.read(from, instanceId);
    return state && getLadderRoom(state);
  },
};
