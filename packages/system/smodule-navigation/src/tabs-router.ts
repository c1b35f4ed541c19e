import {uuidv4} from '@lmco/core-utils';
import type {NavigationAction, NavigationState, Router} from '@react-navigation/native';
import {findStack} from './registry';

const FAVORITES_TAB = 'FavoriteStack';

type Route = NavigationState['routes'][number];

/**
 * Returns the lowest screen of a tab if it isn't the tab's first screen, because the tab was opened with
 * certain screens.
 */
const findCustomFirstScreen = ({name, state, params}: Route): string | undefined => {
  const {routes} = state ?? (params as {readonly state?: Route['state']} | undefined)?.state ?? {};
  const bottom = routes?.[0]?.name;
  return bottom === findStack(name)?.firstScreen ? undefined : bottom;
};

/**
 * Going back in tabs ends at the store's tab, with two exceptions. Favourites that were opened without a
 * store lead back to where the customer was. A screen that was alone in its tab closes when the customer goes
 * back from it, so that the tab starts from its first screen the next time.
 */
export const makeTabsRouter = <State extends NavigationState, Action extends NavigationAction>(
  original: Router<State, Action>,
): Partial<Router<State, Action>> => ({
  getStateForAction: (state, action, options) => {
    if (action.type !== 'GO_BACK') return original.getStateForAction(state, action, options);
    const left = state.routes[state.index]!;
    if (left.name === FAVORITES_TAB && state.routes.every(route => route === left || !route.state))
      return null;
    const next = original.getStateForAction(state, action, options);
    if (!next || next.index === state.index || !findCustomFirstScreen(left)) return next;
    const freshRoute = {name: left.name, key: `${left.name}-${uuidv4()}`};
    return {
      ...next,
      routes: next.routes.map(route => (route.key === left.key ? freshRoute : route)),
    } as State;
  },
});
