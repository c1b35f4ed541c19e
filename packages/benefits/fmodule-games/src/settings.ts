import type {StateSource} from '@lmco/core-runtime';
import {instanceModuleId as appConfigId, getAppConfig} from '@lmco/smodule-app-config';

/** Returns the link to the current game from the app config, or `null` if there is none. */
export const selectGamesDeeplinkFromEnv = (from: StateSource): string | null => {
  const state =
    'getStateForId' in from ? from.getStateForId(appConfigId)?.get() : from.state.get(appConfigId);
  return getAppConfig(state)?.config.gamesDeeplink ?? null;
};
