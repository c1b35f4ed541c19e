import type {MessageOf, Update} from '@lmco/core-runtime';
import {m, makeUpdate, next, pair, singleModule} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import {createKey, makeGetItemEffect, makeSetItemEffect} from '@lmco/core-storage';

const KEY = createKey('orders-room');

const msgs = m.messages({
  roomRead: m.payload<StoredText>(),
  keepRoom: m.payload<number>(),
  roomNeeded: m.payload('void'),
});
export type RoomMsg = MessageOf<typeof msgs>;
export const {roomRead, keepRoom, roomNeeded} = msgs;

/**
 * Height of an order that has just been placed. Used when a customer signs in on a device that hasn't shown
 * their orders yet.
 */
export const FIRST_HEIGHT = 144;

/** Height of an order on the screen of another retailer. */
export const ORDER_LINE_HEIGHT = 48;

export type RoomState = {
  /** `undefined` until it is read from the device. */
  readonly height?: number;
  /** The device hasn't shown any orders yet. */
  readonly isGuess?: boolean;
};

/**
 * The height of the orders when the customer last saw them. The next app start reserves this space on its
 * first screen, because the orders arrive later than the screen and would push it down. This module is small
 * and runs from the start, while the module of the orders is loaded late.
 */
export const savedOrdersHeight = singleModule<RoomMsg, RoomState>('orders-room', 'smodule');

const keep = (state: RoomState, height: number): Update<RoomState> =>
  height === state.height ? next(state) : pair({height}, makeSetItemEffect({key: KEY, item: String(height)}));

export const roomDefinition = savedOrdersHeight.define({
  init: (): Update<RoomState> => pair({}, makeGetItemEffect({key: KEY, resultMsgType: roomRead.type})),
  update: makeUpdate<RoomState, RoomMsg>({
    // A height that was measured in the meantime is newer.
    roomRead: (state, {item}) => {
      if (state.height !== undefined) return next(state);
      return next(item === null ? {height: FIRST_HEIGHT, isGuess: true} : {height: Number(item) || 0});
    },
    keepRoom: keep,
    // Orders that are already visible have reported their height, and may not report it again.
    roomNeeded: state => keep(state, state.height || FIRST_HEIGHT),
  }),
});
