import type {Effects, Env} from '@lmco/core-runtime';
import {next, provideEnv, regEffect} from '@lmco/core-runtime';
import {publicOnboardingApi} from '@lmco/fmodule-b2b-onboarding';
import {
  handleTriggerCheckLocation,
  isNewbiesPersonalizationSettled,
} from '@lmco/fmodule-newbies-personalization';
import {instanceModuleId as appUpdateId, publicAppUpdateApi} from '@lmco/smodule-app-update';
import {instanceModuleId as checkAddressId} from '@lmco/smodule-check-address';
import {publicStadiumsApi, stadiumsInstanceModuleId} from '@lmco/smodule-stadiums';
import {effectMsgs} from './effects';
import type {Advice} from './messages';
import {msgs} from './messages';

type States = Pick<Env, 'state'>;

type Adviser = {
  /**
   * Whether the module can decide about its prompt. It may start later than the screen, or may wait for other
   * modules.
   */
  readonly isReady: (env: States) => boolean;
  readonly ask: (env: States) => Effects;
};

/** Prompts are only shown while the main screen is visible. */
const PAGE = next({data: {isScreenFocused: true}});

/** Dialogs that other modules may open on the main screen, one after another in this order. */
const ADVISERS: readonly Adviser[] = [
  {
    isReady: ({state}) => state.has(appUpdateId),
    ask: () => publicAppUpdateApi.showUpdateModalIfNeeded(),
  },
  {
    isReady: env => env.state.has(checkAddressId) && isNewbiesPersonalizationSettled(env),
    ask: env => handleTriggerCheckLocation(env)(PAGE)[1],
  },
  {
    isReady: ({state}) => state.has(stadiumsInstanceModuleId),
    ask: () => publicStadiumsApi.checkIsCanShowModal(),
  },
  {isReady: () => true, ask: () => publicOnboardingApi.tryShowModal('main')},
];

export const hearAdvisers = (after: number, env: States): Advice => {
  const waiting = ADVISERS.slice(after);
  const firstLate = waiting.findIndex(({isReady}) => !isReady(env));
  const ready = firstLate < 0 ? waiting : waiting.slice(0, firstLate);
  return {
    after,
    heard: after + ready.length,
    areAllHeard: firstLate < 0,
    questions: ready.map(({ask}) => ask(env)),
  };
};

regEffect(effectMsgs.hearAdvisers, ({data: {heard}}, dispatch, _addOnDispose, instanceId) =>
  dispatch(msgs.advised(hearAdvisers(heard, provideEnv(instanceId, undefined)))),
);
