import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeCancelDispatch, makeDelayedDispatchEffect, next, none, pair, withData} from '@lmco/core-runtime';
import {effectMsgs} from './effects';
import type {CollectedPrompts, Msg} from './messages';
import {msgs} from './messages';
import type {State} from './state';

/** Delay before the first prompt, so that customers see the stores first. */
const PROMPT_DELAY_MS = 1000;

const getTimerId = ({id}: Env): string => `${id}/prompts`;

export const schedulePrompts = ({data}: State, env: Env): Effects =>
  data.isScreenFocused && data.shelvesStatus !== 'LOADING' && !data.areAllPromptsHandled
    ? makeDelayedDispatchEffect<Msg>(msgs.collectPrompts(), env.id, {
        timeMs: PROMPT_DELAY_MS,
        id: getTimerId(env),
      })
    : none();

/** Collects the prompts that are ready, in their order. The others follow when they are ready. */
export const collectPrompts = (state: State): Update<State> => {
  const {isScreenFocused, handledPromptsCount: handledCount} = state.data;
  return isScreenFocused ? pair(state, effectMsgs.loadPrompts({handledCount})) : next(state);
};

/**
 * The code of the prompts loads late. By then the customer may have left the screen, or may have returned and
 * seen these prompts.
 */
export const showPrompts = (state: State, collected: CollectedPrompts, env: Env): Update<State> => {
  const {after, handledCount: handledPromptsCount, isComplete: areAllPromptsHandled, questions} = collected;
  if (!state.data.isScreenFocused || state.data.handledPromptsCount !== after) return next(state);
  const updatedState = withData(state, {handledPromptsCount, areAllPromptsHandled});
  return pair(updatedState, [questions, schedulePrompts(updatedState, env)]);
};

export const cancelPrompts = (state: State, env: Env): Update<State> =>
  pair(state, makeCancelDispatch(getTimerId(env)));
