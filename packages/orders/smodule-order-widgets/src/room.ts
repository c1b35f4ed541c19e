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

/** Of an order that has just been placed: for whoever signs in on a phone that hasn't shown their orders yet. */
export const FIRST_HEIGHT = 144;

/** Of an order on another shop's page. */
export const ORDER_LINE_HEIGHT = 48;

export type RoomState = {
  /** Nothing before the device has said it. */
  readonly height?: number;
  /** The device hasn't shown any orders yet. */
  readonly isGuess?: boolean;
};

/**
 * How high the orders stood when the customer last saw them. The next start keeps that room on its first page: orders come
 * later than the page, and would push it down. It is small and there from the start; the orders' own service comes late.
 */
export const ordersRoom = singleModule<RoomMsg, RoomState>('orders-room', 'smodule');

const keep = (state: RoomState, height: number): Update<RoomState> =>
  height === state.height ? next(state) : pair({height}, makeSetItemEffect({key: KEY, item: String(height)}));

export const roomDefinition = ordersRoom.define({
  init: (): Update<RoomState> => pair({}, makeGetItemEffect({key: KEY, resultMsgType: roomRead.type})),
  update: makeUpdate<RoomState, RoomMsg>({
    // What was measured meanwhile is newer.
    roomRead: (state, {item}) => {
      if (state.height !== undefined) return next(state);
      return next(item === null ? {height: FIRST_HEIGHT, isGuess: true} : {height: Number(item) || 0});
    },
    keepRoom: keep,
    // Orders that show already have told how high they are, and may not tell it again.
    roomNeeded: state => keep(state, state.height || FIRST_HEIGHT),
  }),
});
