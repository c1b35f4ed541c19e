import type {Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next, pair} from '@lmco/core-runtime';
import {publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {getNewState, NO_CLAIMS, SCREEN_PAGE_SIZE, WIDGET_PAGE_SIZE} from './claims-list';
import type {ClaimsHistoryFlags} from './ids';
import {ClaimsHistoryModel} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import {ClaimsHttpSchema, claimsPath} from './server';
import type {ClaimsHistoryState} from './state';

type HistoryEnv = Pick<Env<ClaimsHistoryFlags | undefined>, 'id' | 'flags'>;

const isWidget = ({flags}: HistoryEnv): boolean => flags?.isWidget === true;

const load = (state: ClaimsHistoryState, env: HistoryEnv): Update<ClaimsHistoryState> =>
  pair(
    {...state, load: 'loading'},
    publicHttpApi.get({
      path: claimsPath(isWidget(env) ? WIDGET_PAGE_SIZE : SCREEN_PAGE_SIZE, state.nextPageToken),
      schema: ClaimsHttpSchema,
      invoker: {moduleId: env.id, resultMsg: msgs.pageReceived.type},
    }),
  );

export const init = (env: HistoryEnv): Update<ClaimsHistoryState> =>
  load({...NO_CLAIMS, load: 'loading'}, env);

export const update = makeUpdate<ClaimsHistoryState, Msg, HistoryEnv>({
  loadMore: (state, _, env) =>
    state.load === 'loading' || state.stateType === 'Full' ? next(state) : load(state, env),
  pageReceived: (state, answer, env) => {
    const read = readAnswer(answer);
    return next(
      read.ok
        ? {...getNewState(state, read.success, isWidget(env)), load: 'loaded'}
        : {...state, load: 'failed'},
    );
  },
});

export const moduleDefinition = ClaimsHistoryModel.define({init, update});
