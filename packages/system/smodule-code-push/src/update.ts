import type {Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next, pair} from '@lmco/core-runtime';
import {Paths, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {CodePushModule} from './code-push-module';
import {INIT_STATUS} from './code-push-module.types';
import {effects} from './effects';
import type {Msg} from './messages';
import {msgs} from './messages';
import {CodePushFlagHttpSchema, isEnabled} from './server';

/** What the customer sees about an update. */
export type State = {readonly shown: 'nothing' | 'downloading' | 'ready'};

const HIDDEN: State = {shown: 'nothing'};

/** The flag server decides whether this version accepts new code at all. */
const requestFlag = ({id, config, numericVersion, platform}: Env) =>
  publicHttpApi.get({
    host: config.AB_TEST_API,
    path: Paths.isCodePushEnabledFlag({version: numericVersion, matchPlatform: platform}),
    schema: CodePushFlagHttpSchema,
    ignoreAuth: true,
    invoker: {moduleId: id, resultMsg: msgs.FLAG_RECEIVED.type},
  });

export const init = (env: Env): Update<State> =>
  CodePushModule ? pair(HIDDEN, requestFlag(env)) : next(HIDDEN);

export const update = makeUpdate<State, Msg>({
  FLAG_RECEIVED: (state, answer) => {
    const flag = readAnswer(answer);
    return flag.ok && isEnabled(flag.success)
      ? pair(state, effects.init({resultMsg: msgs.INIT_STATUS_RECEIVED.type}))
      : next(state);
  },

  INIT_STATUS_RECEIVED: (state, status) =>
    status === INIT_STATUS.UPDATE_AVAILABLE
      ? pair({shown: 'downloading'}, effects.download({resultMsg: msgs.DOWNLOAD_COMPLETED.type}))
      : next(state),

  // If the customer has closed the message, it isn't shown again. The new code is used from the next start
  // on.
  DOWNLOAD_COMPLETED: (state, {ok}) =>
    next(state.shown === 'nothing' ? state : {shown: ok ? 'ready' : 'nothing'}),

  STOP_PRESENTATION: () => next(HIDDEN),

  // The message disappears, so that a second press doesn't restart the app twice.
  RESTART: state => (state.shown === 'ready' ? pair(HIDDEN, effects.restart()) : next(state)),
});
