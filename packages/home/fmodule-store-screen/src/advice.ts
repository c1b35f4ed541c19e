import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeCancelDispatch, makeDelayedDispatchEffect, next, none, pair} from '@lmco/core-runtime';
import {publicOnboardingApi} from '@lmco/fmodule-b2b-onboarding';
import {
  handleTriggerCheckLocation,
  isNewbiesPersonalizationSettled,
} from '@lmco/fmodule-newbies-personalization';
import {instanceModuleId as appUpdateId, publicAppUpdateApi} from '@lmco/smodule-app-update';
import {instanceModuleId as checkAddressId} from '@lmco/smodule-check-address';
import {publicStadiumsApi, stadiumsInstanceModuleId} from '@lmco/smodule-stadiums';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {State} from './state';
import {withData} from './state';

type Adviser = {
  /** Its service may begin later than the page, or still have to ask others. */
  readonly isReady: (env: Env) => boolean;
  readonly ask: (state: State, env: Env) => Effects;
};

/** Those who may have a question for whoever looks at the main page. Each opens its window when its turn comes. */
const ADVISERS: readonly Adviser[] = [
  {
    isReady: ({state}) => state.has(appUpdateId),
    ask: () => publicAppUpdateApi.showUpdateModalIfNeeded(),
  },
  {
    isReady: env => env.state.has(checkAddressId) && isNewbiesPersonalizationSettled(env),
    ask: (state, env) => handleTriggerCheckLocation(env)(next(state))[1],
  },
  {
    isReady: ({state}) => state.has(stadiumsInstanceModuleId),
    ask: () => publicStadiumsApi.checkIsCanShowModal(),
  },
  {isReady: () => true, ask: () => publicOnboardingApi.tryShowModal('main')},
];

/** Whoever comes to look at the shops first sees them. */
const PAUSE_MS = 1000;

const timerOf = ({id}: Env): string => `${id}/advice`;

export const adviseLater = ({data}: State, env: Env): Effects =>
  data.isScreenFocused && data.shelvesStatus !== 'LOADING' && data.advisersHeard < ADVISERS.length
    ? makeDelayedDispatchEffect<Msg>(msgs.advise(), env.id, {timeMs: PAUSE_MS, id: timerOf(env)})
    : none();

/** Asks all that are ready, in their order; the others once they are. */
export const advise = (state: State, env: Env): Update<State> => {
  const {isScreenFocused, advisersHeard} = state.data;
  if (!isScreenFocused) return next(state);
  const waiting = ADVISERS.slice(advisersHeard);
  const firstLate = waiting.findIndex(({isReady}) => !isReady(env));
  const ready = firstLate < 0 ? waiting : waiting.slice(0, firstLate);
  const heard = withData(state, {advisersHeard: advisersHeard + ready.length});
  return pair(heard, [ready.map(({ask}) => ask(state, env)), adviseLater(heard, env)]);
};

export const stopAdvising = (state: State, env: Env): Update<State> =>
  pair(state, makeCancelDispatch(timerOf(env)));
