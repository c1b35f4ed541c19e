import type {Update} from '@lmco/core-runtime';
import {answerType, makeUpdate, next, pair, stringifyJSON} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {makeDeleteItemEffect, makeGetItemEffect, makeSetItemEffect} from '@lmco/core-storage';
import type {State} from './ids';
import {favoritesDots, STORED_DOT_KEY} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';

const StoredSchema = z.array(z.string());

/** A dot that was set without a product stays until the favourites are opened. */
const readProducts = (item: string): readonly string[] => z.readJSON(StoredSchema, item) ?? [];

const show = (shouldShowAnnouncementDot: boolean, products: readonly string[]): Update<State> =>
  pair(
    {shouldShowAnnouncementDot, wasChanged: true, products},
    shouldShowAnnouncementDot
      ? makeSetItemEffect({key: STORED_DOT_KEY, item: stringifyJSON(products)})
      : makeDeleteItemEffect({key: STORED_DOT_KEY}),
  );

export const moduleDefinition = favoritesDots.define({
  init: () =>
    pair(
      {shouldShowAnnouncementDot: false, wasChanged: false, products: []},
      makeGetItemEffect({
        key: STORED_DOT_KEY,
        resultMsgType: answerType(msgs.ANNOUNCEMENT_DOT_VALUE_RECEIVED.type),
      }),
    ),
  update: makeUpdate<State, Msg>({
    ANNOUNCEMENT_DOT_VALUE_RECEIVED: (state, {item}) =>
      next(
        item === null || state.wasChanged
          ? state
          : {...state, shouldShowAnnouncementDot: true, products: readProducts(item)},
      ),
    SET_IS_ANNOUNCEMENT_DOT_VISIBLE: (_, isVisible) => show(isVisible, []),
    PRODUCT_CHANGED: (state, {sku, isIn}) => {
      const others = state.products.filter(other => other !== sku);
      if (isIn) return show(true, [...others, sku]);
      return others.length < state.products.length ? show(others.length > 0, others) : next(state);
    },
  }),
});
