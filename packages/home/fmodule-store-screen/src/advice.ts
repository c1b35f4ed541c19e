import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeCancelDispatch, makeDelayedDispatchEffect, next, none, pair} from '@lmco/core-runtime';
import {
  handleTriggerCheckLocation,
  isNewbiesPersonalizationSettled,
  NEWBIES_PERSONALIZATION_SCREEN,
} from '@lmco/fmodule-newbies-personalization';
import {
  instanceModuleId as appUpdateId,
  publicAppUpdateApi,
  SOFT_UPDATE_APP_MODAL,
} from '@lmco/smodule-app-update';
import {CHECK_ADDRESS_MODAL, instanceModuleId as checkAddressId} from '@lmco/smodule-check-address';
import {publicStadiumsApi, STADIUM_MODALS, stadiumsInstanceModuleId} from '@lmco/smodule-stadiums';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {State} from './state';
import {withData} from './state';

type Adviser = {
  /** Its service may begin later than the page, or still have to ask others. */
  readonly isReady: (env: Env) => boolean;
  readonly ask: (state: State, env: Env) => Effects;
  /** What it may open over the page. */
  readonly windows: readonly string[];
};

/** Those who may have a question for whoever looks at the main page, in this order. One window a visit is enough. */
// Awaits its feature: the introduction for companies. It comes last.
const ADVISERS: readonly Adviser[] = [
  {
    isReady: ({state}) => state.has(appUpdateId),
    ask: () => publicAppUpdateApi.showUpdateModalIfNeeded(),
    windows: [SOFT_UPDATE_APP_MODAL],
  },
  {
    isReady: env => env.state.has(checkAddressId) && isNewbiesPersonalizationSettled(env),
    ask: (state, env) => handleTriggerCheckLocation(env)(next(state))[1],
    windows: [CHECK_ADDRESS_MODAL, NEWBIES_PERSONALIZATION_SCREEN],
  },
  {
    isReady: ({state}) => state.has(stadiumsInstanceModuleId),
    ask: () => publicStadiumsApi.checkIsCanShowModal(),
    windows: STADIUM_MODALS,
  },
];

/** Whoever comes to look at the shops first sees them; and a window takes a moment to open. */
const PAUSE_MS = 1000;

const timerOf = ({id}: Env): string => `${id}/advice`;

export const adviseLater = ({data}: State, env: Env): Effects =>
  data.isScreenFocused && data.shelvesStatus !== 'LOADING' && data.advisersHeard < ADVISERS.length
    ? makeDelayedDispatchEffect<Msg>(msgs.advise(), env.id, {timeMs: PAUSE_MS, id: timerOf(env)})
    : none();

export const advise = (state: State, env: Env): Update<State> => {
  const {isScreenFocused, advisersHeard} = state.data;
  const adviser = isScreenFocused ? ADVISERS[advisersHeard] : undefined;
  if (!adviser) return next(state);
  if (!adviser.isReady(env)) return pair(state, adviseLater(state, env));
  const heard = withData(state, {advisersHeard: advisersHeard + 1});
  return pair(heard, [adviser.ask(state, env), adviseLater(heard, env)]);
};

/** The customer has left the page, or one of the windows covers it: then that was the one. */
export const stopAdvising = (state: State, env: Env): Update<State> => {
  const isAsked = ADVISERS.some(({windows}) => windows.includes(env.currentRoute?.name ?? ''));
  return pair(
    isAsked ? withData(state, {advisersHeard: ADVISERS.length}) : state,
    makeCancelDispatch(timerOf(env)),
  );
};
