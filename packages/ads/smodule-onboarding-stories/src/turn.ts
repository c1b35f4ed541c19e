import type {Effects, Env, Invoker} from '@lmco/core-runtime';
import {asModuleId, makeDelayedDispatchEffect, none} from '@lmco/core-runtime';
import {IS_E2E_ENABLED, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import {storeScreenName} from '@lmco/smodule-navigation';
import {getInitialDeeplink} from '@lmco/smodule-root';
import {isMapScreenShow} from '@lmco/smodule-startup';
import {publicUnaskedWindowsApi} from '@lmco/smodule-unasked-windows';

/** Slides that come later than this after the app has opened wait for its next start: the customer is busy by then. */
const PATIENCE_MS = 5000;

/** Whoever follows a link or a push wants to see where it leads, and a newcomer what there is. */
export const isWelcome = (env: Env): boolean =>
  !env.isAuthorized &&
  // The address may be chosen by the time that the slides' code is there.
  !isMapScreenShow() &&
  !publicFeatureFlagsApi.getFeatureState(IS_E2E_ENABLED).first.enabled &&
  !env.config.IS_AUTOTEST &&
  getInitialDeeplink(env) === undefined;

type Asker = {
  /** When the app opened. */
  readonly openedAt: number;
  readonly invoker: Invoker<undefined>;
  /** Sent when it is too late: whoever comes back from a shop by then isn't greeted any more. */
  readonly giveUp: {readonly type: string};
};

/** The start doesn't wait for slides: they open over the first page, in their turn. */
export const askForTurn = (env: Env, {openedAt, invoker, giveUp}: Asker): Effects => {
  const leftMs = openedAt + PATIENCE_MS - env.currentTime;
  return leftMs > 0
    ? [
        publicUnaskedWindowsApi.askForTurn({window: 'slides', pages: [storeScreenName], invoker}),
        makeDelayedDispatchEffect(giveUp as never, asModuleId(env.id), {timeMs: leftMs}),
      ]
    : none();
};

export const stopAsking = (): Effects => publicUnaskedWindowsApi.giveTurnBack('slides');
