import type {Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next, pair} from '@lmco/core-runtime';
import {makeAsyncAlertEffect} from '@lmco/effects-async-alert';
import {makeCopyToClipboardEffect} from '@lmco/effects-device';
import {instanceModuleId as flagsModuleId} from '@lmco/smodule-feature-flags';
import type {Msg} from './messages';
import type {State} from './state';
import {filterUpdater, makeReadyState, prepareFlags, searchUpdater} from './state';
import {t} from './texts';

export type FlagsEnv = Env & {readonly searchDelay: number};

export const init = (env: FlagsEnv): Update<State> => {
  const flags = env.state.get(flagsModuleId);
  return next(
    makeReadyState(
      prepareFlags(
        flags?.allFeatureFlagsGroups ?? {},
        flags?.localFlagsByName ?? {},
        flags?.hasRemoteValueByName ?? {},
      ),
      env.searchDelay,
    ),
  );
};

export const update = makeUpdate<State, Msg, FlagsEnv>({
  UPDATE_SEARCH: (state, search) => next(searchUpdater(state, search)),
  TOGGLE_FILTER: (state, filter) => next(filterUpdater(state, filter)),
  COPY_FLAG_NAME: (state, name) =>
    pair(state, [
      makeCopyToClipboardEffect(name),
      makeAsyncAlertEffect({title: t('item.labels.copied'), message: ''}),
    ]),
});
