import type {NavigationService, NavigationState} from '@lmco/smodule-navigation';
import {storeScreenName, wayTo} from '@lmco/smodule-navigation';

/** What the navigators of links get: they act on the app's navigation directly. */
export type LinkNavigation = Pick<NavigationService, 'navigate' | 'reset' | 'getRootState'>;

const isShown = (state: NavigationState | undefined, name: string): boolean =>
  state !== undefined &&
  ((state.routeNames?.includes(name) ?? false) || state.routes.some(route => isShown(route.state, name)));

/** A link to a screen that this build doesn't have leads to the main page, not to nothing. */
export const createLinkNavigation = (navigation: LinkNavigation): LinkNavigation => ({
  reset: navigation.reset,
  getRootState: navigation.getRootState,
  navigate: (...target) => {
    const [first] = target;
    const name = typeof first === 'string' ? first : first.name;
    if (isShown(navigation.getRootState(), name) || wayTo(name)) navigation.navigate(...target);
    else navigation.navigate(storeScreenName);
  },
});
