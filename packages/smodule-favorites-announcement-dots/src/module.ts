import type {Env} from '@lmco/core-runtime';
import {answerType, makeUpdate, next, pair} from '@lmco/core-runtime';
import {makeDeleteItemEffect, makeGetItemEffect, makeSetItemEffect} from '@lmco/core-storage';
import type {State} from './ids';
import {favoritesDots} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';

const KEY = 'favorites-announcement-dot';

export const moduleDefinition = favoritesDots.define({
  init: () =>
    pair(
      {shouldShowAnnouncementDot: false, isSet: false},
      makeGetItemEffect({
        key: KEY,
        resultMsgType: answerType(msgs.ANNOUNCEMENT_DOT_VALUE_RECEIVED.type),
      }),
    ),
  update: makeUpdate<State, Msg, Env>({
    ANNOUNCEMENT_DOT_VALUE_RECEIVED: (state, {item}) =>
      next(item === null || state.isSet ? state : {...state, shouldShowAnnouncementDot: true}),
    SET_IS_ANNOUNCEMENT_DOT_VISIBLE: (_, shouldShowAnnouncementDot) =>
      pair(
        {shouldShowAnnouncementDot, isSet: true},
        shouldShowAnnouncementDot
          ? makeSetItemEffect({key: KEY, item: 'true'})
          : makeDeleteItemEffect({key: KEY}),
      ),
  }),
});
