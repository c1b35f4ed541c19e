import type {Env} from '@lmco/core-runtime';
import {answerType, makeUpdate, next, pair} from '@lmco/core-runtime';
import {makeDeleteItemEffect, makeGetItemEffect, makeSetItemEffect} from '@lmco/core-storage';
import type {PublicState} from './ids';
import {favoritesDots} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';

const KEY = 'favorites-announcement-dot';

export const moduleDefinition = favoritesDots.define({
  init: () =>
    pair(
      {shouldShowAnnouncementDot: false},
      makeGetItemEffect({
        key: KEY,
        resultMsgType: answerType(msgs.ANNOUNCEMENT_DOT_VALUE_RECEIVED.type),
      }),
    ),
  update: makeUpdate<PublicState, Msg, Env>({
    ANNOUNCEMENT_DOT_VALUE_RECEIVED: (state, {item}) =>
      next(item === null ? state : {shouldShowAnnouncementDot: true}),
    SET_IS_ANNOUNCEMENT_DOT_VISIBLE: (state, shouldShowAnnouncementDot) =>
      pair(
        shouldShowAnnouncementDot === state.shouldShowAnnouncementDot ? state : {shouldShowAnnouncementDot},
        shouldShowAnnouncementDot
          ? makeSetItemEffect({key: KEY, item: 'true'})
          : makeDeleteItemEffect({key: KEY}),
      ),
  }),
});
