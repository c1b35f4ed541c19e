import type {NavigationService, NavigationState} from '@lmco/smodule-navigation';
import {makeRequestTo, storeScreenName} from '@lmco/smodule-navigation';
import {NOTIFICATION_CENTER_SCREEN_NAME} from '@lmco/smodule-notifications';

/** The part of the app's navigation that links use. */
export type LinkNavigation = Pick<NavigationService, 'navigate' | 'reset' | 'getRootState'>;

const isScreenAvailable = (state: NavigationState | undefined, name: string): boolean =>
  state !== undefined &&
  ((state.routeNames?.includes(name) ?? false) ||
    state.routes.some(route => isScreenAvailable(route.state, name)));

/**
 * Some links replace the screens below their target. If the customer came from the notifications, these are
 * kept, so that "back" returns to them.
 */
const keepNotificationsBelow = (
  state: NavigationState,
  root: NavigationState | undefined,
): NavigationState => {
  const from = root?.routes.at(-1);
  if (from?.name !== NOTIFICATION_CENTER_SCREEN_NAME) return state;
  const {key, name, params} = from;
  const routes = [...state.routes.slice(0, -1), {key, name, params}, ...state.routes.slice(-1)];
  return {routes, index: routes.length - 1};
};

/** A link to a screen that this build doesn't have opens the main screen instead. */
export const createLinkNavigation = (navigation: LinkNavigation): LinkNavigation => ({
  reset: state => navigation.reset(keepNotificationsBelow(state, navigation.getRootState())),
  getRootState: navigation.getRootState,
  navigate: (...target) => {
    const [first] = target;
    const name = typeof first === 'string' ? first : first.name;
    if (isScreenAvailable(navigation.getRootState(), name) || makeRequestTo(name))
      navigation.navigate(...target);
    else navigation.navigate(storeScreenName);
  },
});
