import type {NavigationAction, NavigationState, Router} from '@react-navigation/native';

const FAVORITES_TAB = 'FavoriteStack';

/**
 * Going back in tabs ends at the shop's. Whoever has opened their favourites from elsewhere was in no shop: they come back
 * to where they were.
 */
export const leavingTabs = <State extends NavigationState, Action extends NavigationAction>(
  original: Router<State, Action>,
): Partial<Router<State, Action>> => ({
  getStateForAction: (state, action, options) => {
    const shown = state.routes[state.index];
    const isAlone =
      shown?.name === FAVORITES_TAB && state.routes.every(route => route === shown || !route.state);
    return action.type === 'GO_BACK' && isAlone ? null : original.getStateForAction(state, action, options);
  },
});
