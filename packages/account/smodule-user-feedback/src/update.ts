import type {Effects, Env, Update} from '@lmco/core-runtime';
import {
  makeCancelDispatch,
  makeDelayedDispatchEffect,
  makeUpdate,
  next,
  none,
  pair,
} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {makeGetItemEffect, makeSetItemEffect} from '@lmco/core-storage';
import {publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {makeCloseScreenEffect, makeNavigateEffect} from '@lmco/smodule-navigation';
import {publicSnackbarApi} from '@lmco/smodule-snackbar';
import {publicPopUpsApi} from '@lmco/smodule-unasked-windows';
import {USER_FEEDBACK_SCREEN, userFeedback} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import {SCREENS_BY_CAMPAIGN} from './pages';
import {CampaignsHttpSchema, feedbackPaths} from './server';
import type {State} from './state';
import {findDueCampaign} from './state';
import {t} from './texts';

export const SHOWN_CAMPAIGNS_KEY = 'smodule-user-feedback/ASKED';

/**
 * Time in ms without a new campaign before the question appears, so that it doesn't interrupt the customer.
 */
const QUESTION_DELAY_MS = 10_000;
const TIMER_ID = 'smodule-user-feedback/due';

const scheduleQuestion = (state: State): Effects =>
  findDueCampaign(state)
    ? makeDelayedDispatchEffect(msgs.due(), userFeedback.id, {timeMs: QUESTION_DELAY_MS, id: TIMER_ID})
    : makeCancelDispatch(TIMER_ID);

const fetchCampaigns = ({id}: Env): Effects =>
  publicHttpApi.get({
    path: feedbackPaths.campaigns(),
    schema: CampaignsHttpSchema,
    replacesPrevious: true,
    isLowPriority: true,
    invoker: {moduleId: id, resultMsg: msgs.campaignsLoaded.type},
  });

export const init = (): Update<State> =>
  pair(
    {score: 0, comment: ''},
    makeGetItemEffect({key: SHOWN_CAMPAIGNS_KEY, resultMsgType: msgs.shownCampaignsRead.type}),
  );

export const update = makeUpdate<State, Msg>({
  shownCampaignsRead: (state, {item}) => {
    const known = {...state, shownCampaigns: z.readJSON(z.array(z.string()), item) ?? []};
    return pair(known, scheduleQuestion(known));
  },

  start: (state, id, env) => {
    const started = {...state, started: id};
    return pair(started, [state.campaigns ? none() : fetchCampaigns(env), scheduleQuestion(started)]);
  },
  campaignsLoaded: (state, received) => {
    const answer = readAnswer(received);
    if (!answer.ok) return next(state);
    const loaded = {...state, campaigns: answer.success.campaigns};
    return pair(loaded, scheduleQuestion(loaded));
  },

  due: (state, _, env) =>
    state.started && findDueCampaign(state)
      ? pair(
          state,
          publicPopUpsApi.requestPopUp({
            window: 'campaign',
            pages: SCREENS_BY_CAMPAIGN[state.started],
            screen: USER_FEEDBACK_SCREEN,
            invoker: {moduleId: env.id, resultMsg: msgs.popUpAllowed.type},
          }),
        )
      : next(state),
  popUpAllowed: state => {
    const shown = findDueCampaign(state);
    if (!shown) return pair(state, publicPopUpsApi.cancelPopUp('campaign'));
    const shownCampaigns = [...(state.shownCampaigns ?? []), shown.id];
    return pair(
      {...state, shownCampaigns, shown, started: undefined, score: 0, comment: '', isSending: false},
      [
        makeSetItemEffect({key: SHOWN_CAMPAIGNS_KEY, item: JSON.stringify(shownCampaigns)}),
        makeNavigateEffect({name: USER_FEEDBACK_SCREEN, params: undefined}),
      ],
    );
  },

  scorePressed: (state, score) => next({...state, score}),
  commentChanged: (state, comment) => next({...state, comment}),
  sendPressed: (state, _, env) => {
    const {shown, score, comment, isSending} = state;
    if (!shown || score === 0 || isSending) return next(state);
    return pair(
      {...state, isSending: true},
      publicHttpApi.post({
        path: feedbackPaths.answer(shown.id),
        data: {score, ...(comment.trim() && {comment: comment.trim()})},
        invoker: {moduleId: env.id, resultMsg: msgs.sent.type},
      }),
    );
  },
  sent: (state, {ok}, env) => {
    const isOpen = env.navigationRootState?.routes.some(({name}) => name === USER_FEEDBACK_SCREEN) ?? false;
    if (ok)
      return pair({...state, shown: undefined, isSending: false}, [
        makeCloseScreenEffect(USER_FEEDBACK_SCREEN),
        publicSnackbarApi.showSnackbar({text: t('thanks')}),
      ]);
    // Show no error if the customer has closed the question.
    return pair(
      {...state, isSending: false},
      isOpen ? publicSnackbarApi.showSnackbar({text: t('notSent')}) : none(),
    );
  },
  closePressed: state => pair(state, makeCloseScreenEffect(USER_FEEDBACK_SCREEN)),
});
