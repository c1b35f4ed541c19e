import type {StateSource} from '@lmco/core-runtime';
import type {LadderCart} from './ids';
import {cashbackLadder, msgs} from './ids';
import {getLadderSize} from './size';

export const publicCashbackLadderApi = {
  /** The module that starts an instance must also end it. */
  start: cashbackLadder.start,
  changeCart: (cart: LadderCart, instanceId: string) =>
    cashbackLadder.send(msgs.cartChanged(cart), instanceId),
  /**
   * Returns the next cashback level and the order total from which it applies. Carts with alcohol have none,
   * because alcohol earns no bonuses.
   */
  readNextLevel: (from: StateSource, instanceId: string) => {
    const {ladder, cart} = cashbackLadder.read(from, instanceId) ?? {};
    const {progress = 0, levels = [], nextLevelFrom} = (!cart?.hasAlcohol && ladder) || {};
    const level = levels[Math.floor(progress) + 1];
    return nextLevelFrom !== undefined && level ? {from: nextLevelFrom, level} : undefined;
  },
  /** Returns the space that the ladder needs in the cart, or `undefined` if there is no ladder. */
  readSize: (from: StateSource, instanceId: string) => {
    const state = cashbackLadder.read(from, instanceId);
    return state && getLadderSize(state);
  },
};
