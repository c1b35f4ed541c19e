import type {Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next, none, pair, parseJSON} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {openRefunds} from '@lmco/fmodule-refunds';
import {mayOpenPage} from '@lmco/smodule-browser';
import {publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {makeGoBackEffect, makeNavigateEffect} from '@lmco/smodule-navigation';
import type {ChatFlags} from '../ids';
import {SUPPORT_CONTACTS_SCREEN_NAME} from '../ids';
import type {ChatMsg} from './messages';
import {msgs} from './messages';
import {ChatEventSchema, ChatSessionHttpSchema, chatSessionPath} from './server';
import {prepareWebSource} from './source';
import type {ChatState} from './state';
import {
  CHAT_TIMEOUT_MS,
  makeErrorState,
  makeLoadContentState,
  makeLoadSessionState,
  makeReadyState,
} from './state';

export type ChatEnv = Env<ChatFlags | undefined>;

const requestSession = ({id}: Pick<ChatEnv, 'id'>): Update<ChatState> =>
  pair(
    makeLoadSessionState(),
    publicHttpApi.post({
      path: chatSessionPath(),
      schema: ChatSessionHttpSchema,
      timeout: CHAT_TIMEOUT_MS,
      invoker: {moduleId: id, resultMsg: msgs.sessionReceived.type},
    }),
  );

export const init = requestSession;

const parseEventType = (data: unknown) => {
  const json = typeof data === 'string' ? parseJSON(data) : undefined;
  return z.safeParse(ChatEventSchema, json?.ok ? json.success : data).data?.type;
};

export const update = makeUpdate<ChatState, ChatMsg, ChatEnv>({
  sessionReceived: (state, answer, env) => {
    if (state.type !== 'LoadSession') return next(state);
    const read = readAnswer(answer);
    // Send the customer's token only to a page with HTTPS.
    return next(
      read.ok && mayOpenPage(read.success.url)
        ? makeLoadContentState(prepareWebSource(env, read.success))
        : makeErrorState('session'),
    );
  },
  pageLoaded: state => next(state.type === 'LoadContent' ? makeReadyState(state.data.webSource) : state),
  pageFailed: state =>
    next(state.type === 'LoadContent' || state.type === 'Ready' ? makeErrorState('page') : state),
  tapRetry: (state, _, env) => (state.type === 'Error' ? requestSession(env) : next(state)),
  tapOtherContacts: state => pair(state, makeNavigateEffect({name: SUPPORT_CONTACTS_SCREEN_NAME})),
  BackPressed: state => pair(state, makeGoBackEffect()),
  WebViewEventReceived: (state, data, env) => {
    switch (parseEventType(data)) {
      case 'close':
        return pair(state, makeGoBackEffect());
      case 'sessionExpired':
        return state.type === 'LoadSession' ? next(state) : requestSession(env);
      case 'openRefunds':
        return pair(state, openRefunds({source: 'chat', shipmentNumber: env.flags?.shipmentNumber}));
      default:
        return pair(state, none());
    }
  },
});
