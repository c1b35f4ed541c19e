import type {Effects, Env, Invoker} from '@lmco/core-runtime';
import {asModuleId, makeDelayedDispatchEffect, none} from '@lmco/core-runtime';
import {IS_E2E_ENABLED, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import {type ScreenName, storeScreenName} from '@lmco/smodule-navigation';
import {getInitialDeeplink} from '@lmco/smodule-root';
import {isMapScreenShow} from '@lmco/smodule-startup';
import {publicPopUpsApi} from '@lmco/smodule-unasked-windows';

/**
 * If the slides load later than this after the app was opened, they wait for its next start, because the
 * customer is busy by then.
 */
const MAX_LOADING_MS = 5000;

/**
 * Whether slides may open. Customers who follow a link or a push want to see its target, and new ones the app
 * itself.
 */
export const canShowSlides = (env: Env): boolean =>
  !env.isAuthorized &&
  // A new customer may have chosen the address before the code of the slides has loaded.
  !isMapScreenShow() &&
  !publicFeatureFlagsApi.getFeatureState(IS_E2E_ENABLED).first.enabled &&
  !env.config.IS_AUTOTEST &&
  getInitialDeeplink(env) === undefined;

type PopUpRequest = {
  readonly appOpenedAt: number;
  readonly screen: ScreenName;
  readonly invoker: Invoker<undefined>;
  /** Sent when it is too late: a customer who returns from a store by then doesn't want to see slides. */
  readonly timeoutMsg: {readonly type: string};
};

/** The app's start doesn't wait for slides. They open above the first screen when no other pop-up is open. */
export const requestPopUp = (env: Env, {appOpenedAt, screen, invoker, timeoutMsg}: PopUpRequest): Effects => {
  const leftMs = appOpenedAt + MAX_LOADING_MS - env.currentTime;
  return leftMs > 0
    ? [
        publicPopUpsApi.requestPopUp({window: 'slides', pages: [storeScreenName], screen, invoker}),
        makeDelayedDispatchEffect(timeoutMsg as never, asModuleId(env.id), {timeMs: leftMs}),
      ]
    : none();
};

export const cancelPopUp = (): Effects => publicPopUpsApi.cancelPopUp('slides');
