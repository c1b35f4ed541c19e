import type {Env} from '@lmco/core-runtime';
import {getAppUpdateStateFromEnv, UPDATE_APP_SCREEN} from '@lmco/smodule-app-update';
import type {NavigationState} from '@lmco/smodule-navigation';
import {ERROR_SCREEN_NAME, pagesOfLink} from '@lmco/smodule-navigation';
import {getAwaitedDeeplink} from '@lmco/smodule-root';
import type {StartupEnv} from './api';
import {EAppStage} from './stages';
import type {IdleState} from './state';

/**
 * Decides where the app opens. A link that opened the app has no stage of its own: its target opens over the
 * main screen, so that the customer can go back.
 */
export const getStartupStage = ({data}: IdleState, env: StartupEnv): EAppStage => {
  // Checked first, because services that are down may be the very reason for showing the website.
  if (env.flags.isWebsiteShown()) return EAppStage.EMERGENCY_WEBVIEW;
  if (!env.flags.areServicesUp()) return EAppStage.ERROR;
  if (getAppUpdateStateFromEnv(env)?.isShouldUpdateByHard) return EAppStage.NEED_UPDATE;
  if (data.isSyncFailed) return EAppStage.ERROR;
  return data.orderAddress ? EAppStage.NEXT : EAppStage.ADDRESS;
};

const ADDRESS_SCREENS: readonly (string | undefined)[] = ['MapScreen', 'ACCOUNT_ADDRESS_LIST_SCREEN'];

/**
 * Whether the app has opened with the map or the list of addresses, and no address is chosen yet. There is
 * nothing below that screen.
 */
export const isChoosingAddress = ({navigationRootState}: Pick<Env, 'navigationRootState'>): boolean =>
  ADDRESS_SCREENS.includes(navigationRootState?.routes[0]?.name);

/**
 * If the customer has continued from there, to sign in or to add their company, those screens stay. Only the
 * screen below them changes.
 */
const keepScreensAboveAddress = (page: NavigationState, env: Env): NavigationState => {
  const opened = isChoosingAddress(env) ? (env.navigationRootState?.routes.slice(1) ?? []) : [];
  const routes = [...page.routes, ...opened];
  return {index: routes.length - 1, routes};
};

const NAVIGATION_BY_STAGE: Partial<Record<EAppStage, NavigationState>> = {
  [EAppStage.ERROR]: {index: 0, routes: [{name: ERROR_SCREEN_NAME, params: {coordinatorType: 'STARTUP'}}]},
  [EAppStage.NEED_UPDATE]: {index: 0, routes: [{name: UPDATE_APP_SCREEN}]},
  [EAppStage.EMERGENCY_WEBVIEW]: {index: 0, routes: [{name: 'EMERGENCY_WEBVIEW_SCREEN'}]},
  [EAppStage.ADDRESS]: {index: 0, routes: [{name: 'MapScreen'}]},
};

export const getStageNavigation = (stage: EAppStage, {data}: IdleState, env: Env): NavigationState => {
  if (stage === EAppStage.ADDRESS && data.haveSavedAddresses)
    return keepScreensAboveAddress({index: 0, routes: [{name: 'ACCOUNT_ADDRESS_LIST_SCREEN'}]}, env);
  return NAVIGATION_BY_STAGE[stage] ?? keepScreensAboveAddress(pagesOfLink(getAwaitedDeeplink(env)), env);
};
