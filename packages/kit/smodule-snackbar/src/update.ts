import type {Effect, Update} from '@lmco/core-runtime';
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
import {snackbar} from './api';
import type {SnackbarMsg} from './messages';
import {msgs} from './messages';
import type {SnackbarRequest} from './request';
import {getTimeout, haveSameText} from './request';

export type SnackbarState = {
  /** Oldest first. */
  readonly snackbars: readonly SnackbarRequest[];
  /** Snackbars that wait for the end of a transition. */
  readonly waiting: readonly SnackbarRequest[];
  /** Whether the code that renders snackbars has loaded. */
  readonly areViewsLoaded: boolean;
};

export const init = (): Update<SnackbarState> => next({snackbars: [], waiting: [], areViewsLoaded: false});

const without = (
  list: readonly SnackbarRequest[],
  removed: readonly SnackbarRequest[],
): readonly SnackbarRequest[] => list.filter(one => !removed.some(other => haveSameText(other, one)));

/**
 * Removes a snackbar that couldn't be rendered in time, because it would no longer make sense. One with a
 * button stays, since the button is still useful.
 */
const makeExpireEffect = (request: SnackbarRequest): Effect =>
  makeDelayedDispatchEffect(msgs.expired(request), snackbar.id, {timeMs: getTimeout(request)});

const show = (state: SnackbarState, request: SnackbarRequest): Update<SnackbarState> => {
  const isShown = state.snackbars.some(other => haveSameText(other, request));
  const snackbars = isShown
    ? state.snackbars.map(other => (haveSameText(other, request) ? request : other))
    : [...state.snackbars, request];
  const announcement = makeAccessibilityAnnounceEffect({
    text: [request.title, request.text].filter(Boolean).join('. '),
    delayed: request.announceWithDelay ?? false,
    queue: true,
  });
  return pair(
    {...state, snackbars, waiting: without(state.waiting, [request])},
    state.areViewsLoaded || request.buttons?.length
      ? announcement
      : [announcement, makeExpireEffect(request)],
  );
};

/** If the snackbar was hidden while it waited, it must not appear. */
const showIfWaiting = (state: SnackbarState, request: SnackbarRequest): Update<SnackbarState> =>
  state.waiting.includes(request) ? show(state, request) : next(state);

const hide = (state: SnackbarState, removed: readonly SnackbarRequest[]): SnackbarState => ({
  ...state,
  snackbars: without(state.snackbars, removed),
  waiting: without(state.waiting, removed),
});

export const update = makeUpdate<SnackbarState, SnackbarMsg>({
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
      : showIfWaiting(state, request);
  },

  DELAY_PASSED: showIfWaiting,

  viewsLoaded: state => next(state.areViewsLoaded ? state : {...state, areViewsLoaded: true}),
  expired: (state, request) =>
    next(
      state.areViewsLoaded
        ? state
        : {...state, snackbars: state.snackbars.filter(other => other !== request)},
    ),

  HIDE_SNACKBARS: (state, {snackbarsToHide}) => next(hide(state, snackbarsToHide)),

  SNACKBAR_BUTTON_PRESSED: (state, {button, snackbar: request}) =>
    pair(hide(state, [request]), makeDispatchEffect(button.msg, asModuleId(button.moduleId))),
});
