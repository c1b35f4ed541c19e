import type {Env, Update} from '@lmco/core-runtime';
import {
  asModuleId,
  makeDelayedDispatchEffect,
  makeDispatchEffect,
  makeUpdate,
  next,
  pair,
} from '@lmco/core-runtime';
import {makeRunAfterInteractionsWithTimeoutEffect} from '@lmco/effects-animation';
import {makeAccessibilityAnnounceEffect} from '@lmco/fmodule-accessibility-utils';
import type {SnackbarMsg} from './messages';
import {msgs} from './messages';
import type {SnackbarRequest} from './request';
import {sayTheSame} from './request';

export type SnackbarState = {
  /** The oldest first. */
  readonly snackbars: readonly SnackbarRequest[];
  /** Those that wait for the end of a transition. */
  readonly waiting: readonly SnackbarRequest[];
};

export const init = (): Update<SnackbarState> => next({snackbars: [], waiting: []});

const without = (
  list: readonly SnackbarRequest[],
  removed: readonly SnackbarRequest[],
): readonly SnackbarRequest[] => list.filter(snackbar => !removed.some(other => sayTheSame(other, snackbar)));

const show = (state: SnackbarState, request: SnackbarRequest): Update<SnackbarState> => {
  const isShown = state.snackbars.some(snackbar => sayTheSame(snackbar, request));
  const snackbars = isShown
    ? state.snackbars.map(snackbar => (sayTheSame(snackbar, request) ? request : snackbar))
    : [...state.snackbars, request];
  return pair(
    {snackbars, waiting: without(state.waiting, [request])},
    makeAccessibilityAnnounceEffect({
      text: [request.title, request.text].filter(Boolean).join('. '),
      delayed: request.announceWithDelay ?? false,
      queue: true,
    }),
  );
};

/** A snackbar that was hidden while it still waited must not come after all. */
const showWaiting = (state: SnackbarState, request: SnackbarRequest): Update<SnackbarState> =>
  state.waiting.includes(request) ? show(state, request) : next(state);

const hide = (state: SnackbarState, removed: readonly SnackbarRequest[]): SnackbarState => ({
  snackbars: without(state.snackbars, removed),
  waiting: without(state.waiting, removed),
});

export const update = makeUpdate<SnackbarState, SnackbarMsg, Env>({
  SHOW_SNACKBAR: (state, request) =>
    request.runAfterInteractions
      ? pair(
          {...state, waiting: [...state.waiting, request]},
          makeRunAfterInteractionsWithTimeoutEffect({
            resultMsg: msgs.INTERACTIONS_ENDED.type,
            extra: request,
          }),
        )
      : show(state, request),

  INTERACTIONS_ENDED: (state, {extra: request}, env) => {
    const timeMs = request.options?.afterInteractionsDelayMs;
    return timeMs
      ? pair(state, makeDelayedDispatchEffect(msgs.DELAY_PASSED(request), env.id, {timeMs}))
      : showWaiting(state, request);
  },

  DELAY_PASSED: showWaiting,

  HIDE_SNACKBARS: (state, {snackbarsToHide}) => next(hide(state, snackbarsToHide)),

  SNACKBAR_BUTTON_PRESSED: (state, {button, snackbar}) =>
    pair(hide(state, [snackbar]), makeDispatchEffect(button.msg, asModuleId(button.moduleId))),
});
