import type {Update} from '@lmco/core-runtime';
import {makeUpdate, next, pair} from '@lmco/core-runtime';
import {FeatureFlags, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import {ALLOWED_ERROR_COUNT} from './allowed-error-count';
import type {Msg} from './messages';
import type {State} from './state';
import {makeInitialState} from './state';

export const init = (): Update<State> => {
  const [{enabled}, track] = publicFeatureFlagsApi.getFeatureState(FeatureFlags.MOBILE_ZIVAVOVAV);
  return pair(makeInitialState(enabled), track);
};

export const update = makeUpdate<State, Msg>({
  updateCounter: (state, {url}) => {
    const {isZivavoVavActive, isFlagEnabled, urlWithErrorMap} = state;
    if (isZivavoVavActive || !isFlagEnabled || Object.hasOwn(urlWithErrorMap, url)) return next(state);
    urlWithErrorMap[url] = true;
    state.imageErrorCount += 1;
    return next(state.imageErrorCount > ALLOWED_ERROR_COUNT ? {...state, isZivavoVavActive: true} : state);
  },
});
