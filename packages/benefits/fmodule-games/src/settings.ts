import type {StateSource} from '@lmco/core-runtime';
import {instanceModuleId as appConfigId, getAppConfig} from '@lmco/smodule-app-config';

/** The game that is on now. */
export const selectGamesDeeplinkFromEnv = (from: StateSource): string | null => {
  const state =
    'getStateForId' in from ? from.getStateForId(appConfigId)?.get() : from.state.get(appConfigId);
  return getAppConfig(state)?.config.gamesDeeplink ?? null;
};
