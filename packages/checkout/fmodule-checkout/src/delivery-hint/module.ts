import type {MessageOf, Update} from '@lmco/core-runtime';
import {m, makeUpdate, multiModule, next, pair} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import {makeGetItemEffect, makeSetItemEffect} from '@lmco/core-storage';
import {
  DELIVERY_FOR_VEKTO_TOOLTIP_DISPLAY_DELAY_DAYS as PAUSE_DAYS,
  DELIVERY_FOR_VEKTO_TOOLTIP_TIMESTAMP_STORAGE_KEY as SHOWN_AT_KEY,
} from '../checkout/constants';

const DAY_MS = 24 * 60 * 60_000;

export type State = {readonly isDue: boolean};

export const msgs = m.messages({shownAtRead: m.payload<StoredText>(), displayed: m.payload('void')});
export type Msg = MessageOf<typeof msgs>;

export const init = (): Update<State> =>
  pair({isDue: false}, makeGetItemEffect({key: SHOWN_AT_KEY, resultMsgType: msgs.shownAtRead.type}));

export const update = makeUpdate<State, Msg>({
  // A date in the future, stored when the clock was wrong, doesn't delay the hint.
  shownAtRead: (_, {item}, {currentTime}) =>
    next({isDue: !item || !(Math.abs(currentTime - Number(item)) < PAUSE_DAYS * DAY_MS)}),
  displayed: (state, _, {currentTime}) =>
    pair(state, makeSetItemEffect({key: SHOWN_AT_KEY, item: String(currentTime)})),
});

/** Decides whether to tell the customer again that bonuses can pay for delivery. */
export const moduleDefinition = multiModule<Msg, State>('checkout-delivery-hint').define({init, update});
