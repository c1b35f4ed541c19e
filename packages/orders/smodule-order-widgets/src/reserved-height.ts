import type {MessageOf, Update} from '@lmco/core-runtime';
import {m, makeUpdate, next, pair, singleModule} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import {createKey, makeGetItemEffect, makeSetItemEffect} from '@lmco/core-storage';

const STORAGE_KEY = createKey('orders-room');

const msgs = m.messages({
  heightRead: m.payload<StoredText>(),
  saveHeight: m.payload<number>(),
  heightNeeded: m.payload('void'),
});
export type ReservedHeightMsg = MessageOf<typeof msgs>;
export const {heightRead, saveHeight, heightNeeded} = msgs;

/**
 * Height of an order that has just been placed. Used when a customer signs in on a device that hasn't shown
 * their orders yet.
 */
export const DEFAULT_ORDERS_HEIGHT = 144;

/** Height of an order on the screen of another retailer. */
export const ORDER_LINE_HEIGHT = 48;

export type ReservedHeightState = {
  /** `undefined` until it is read from the device. */
  readonly height?: number;
  /** The device hasn't shown any orders yet. */
  readonly isDefaultHeight?: boolean;
};

/**
 * The height of the orders when the customer last saw them. The next app start reserves this space on its
 * first screen, because the orders arrive later than the screen and would push it down. This module is small
 * and runs from the start, while the module of the orders is loaded late.
 */
export const savedOrdersHeight = singleModule<ReservedHeightMsg, ReservedHeightState>(
  'orders-room',
  'smodule',
);

const saveToDevice = (state: ReservedHeightState, height: number): Update<ReservedHeightState> =>
  height === state.height
    ? next(state)
    : pair({height}, makeSetItemEffect({key: STORAGE_KEY, item: String(height)}));

export const reservedHeightDefinition = savedOrdersHeight.define({
  init: (): Update<ReservedHeightState> =>
    pair({}, makeGetItemEffect({key: STORAGE_KEY, resultMsgType: heightRead.type})),
  update: makeUpdate<ReservedHeightState, ReservedHeightMsg>({
    // A height that was measured in the meantime is newer.
    heightRead: (state, {item}) => {
      if (state.height !== undefined) return next(state);
      return next(
        item === null ? {height: DEFAULT_ORDERS_HEIGHT, isDefaultHeight: true} : {height: Number(item) || 0},
      );
    },
    saveHeight: saveToDevice,
    // Orders that are already visible have reported their height, and may not report it again.
    heightNeeded: state => saveToDevice(state, state.height || DEFAULT_ORDERS_HEIGHT),
  }),
});
