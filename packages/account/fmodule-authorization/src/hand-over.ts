import type {Update} from '@lmco/core-runtime';
import {makeDisposeModuleEffect, none, pair} from '@lmco/core-runtime';
import {EventType, publicB2BCoreApi} from '@lmco/smodule-b2b-core';
import {makeGlobalLoaderHideEffect} from '@lmco/smodule-global-loader';
import {makeNavigateToB2BRegistrationEffect} from './effects';
import {publicSmsRetrieverApi} from './sms-retriever/module';
import type {AuthorizationEnv, State} from './state';
import {makeInitialState} from './state';

/** Resets the sign-in module after a successful sign-in, and disposes it unless `disposeSelf` is false. */
export const handleCoordinatorStarted = ({
  env,
  state,
  disposeSelf = true,
}: {
  readonly env: AuthorizationEnv;
  readonly state: State;
  readonly disposeSelf?: boolean;
}): Update<State> => {
  const {isOlvaLoyaltyDisabled, isOlvaAuthOnlyEnabled, isOlvaOruEnabled, analyticsParams} = state;
  return pair(
    makeInitialState(env, {
      isCoordinatorStarted: true,
      isOlvaLoyaltyDisabled,
      isOlvaAuthOnlyEnabled,
      isOlvaOruEnabled,
      analyticsParams,
    }),
    [
      state.shouldNavigateToB2b ? makeNavigateToB2BRegistrationEffect(state) : none(),
      makeGlobalLoaderHideEffect(env.id),
      disposeSelf ? makeDisposeModuleEffect(env.id) : none(),
      publicSmsRetrieverApi.removeSubscriber({moduleId: env.id}),
      publicB2BCoreApi.unsubscribe(EventType.COMPANY_LOADED, env.id),
    ],
  );
};
