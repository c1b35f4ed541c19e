import {uuidv4} from '@lmco/core-utils';
import type {NavigationAction, NavigationState, Router} from '@react-navigation/native';
import {findStack} from './registry';

const FAVORITES_TAB = 'FavoriteStack';

type Route = NavigationState['routes'][number];

/** The lowest page of a tab that was opened with some pages, and not at its beginning. */
const findOtherBeginning = ({name, state, params}: Route): string | undefined => {
  const {routes} = state ?? (params as {readonly state?: Route['state']} | undefined)?.state ?? {};
  const bottom = routes?.[0]?.name;
  return bottom === findStack(name)?.firstScreen ? undefined : bottom;
};

/**
 * Going back in tabs ends at the shop's. Whoever has opened their favourites from elsewhere was in no shop: they come back
 * to where they were. A page that lay alone in its tab is closed by going back from it, as anywhere: the tab begins anew
 * when it is next opened.
 */
export const leavingTabs = <State extends NavigationState, Action extends NavigationAction>(
  original: Router<State, Action>,
): Partial<Router<State, Action>> => ({
  getStateForAction: (state, action, options) => {
    if (action.type !== 'GO_BACK') return original.getStateForAction(state, action, options);
    const left = state.routes[state.index]!;
    if (left.name === FAVORITES_TAB && state.routes.every(route => route === left || !route.state))
      return null;
    const next = original.getStateForAction(state, action, options);
    if (!next || next.index === state.index || !findOtherBeginning(left)) return next;
    const anew = {name: left.name, key: `${left.name}-${uuidv4()}`};
    return {...next, routes: next.routes.map(route => (route.key === left.key ? anew : route))} as State;
  },
});
