import {isEqual} from '@lmco/core-utils';
import type {NavigationAction, NavigationState, ParamListBase, Router} from '@react-navigation/native';

type NavigatePayload = {
  readonly name: string;
  readonly key?: string;
  readonly params?: object;
  readonly merge?: boolean;
};

/**
 * The library's stacks push a new screen whenever the name isn't that of the top one. Here a request returns to the
 * screen with its key or, without a key, of its name, and closes what lies over it.
 */
export const returningRouter = <State extends NavigationState, Action extends NavigationAction>(
  original: Router<State, Action>,
): Partial<Router<State, Action>> => ({
  getStateForAction: (state, action, options) => {
    if (action.type !== 'NAVIGATE') return original.getStateForAction(state, action, options);
    const {name, key, params, merge} = action.payload as NavigatePayload;
    if (!state.routeNames.includes(name)) return null;
    const routes = state.routes.slice(0, state.index + 1);
    const index = routes.findLastIndex(route =>
      key === undefined ? route.name === name : route.key === key,
    );
    const route = routes[index];
    // Of a double press, the first request may have opened a new stack, where its key was lost.
    const top = routes.at(-1);
    if (!route && params && top?.name === name && isEqual(top.params, params)) return state;
    if (!route) return withKey(original.getStateForAction(state, asPush(action), options), key);
    if (params === undefined && index === state.index) return state;
    const initialParams = (options.routeParamList as ParamListBase)[name];
    const nextParams =
      params === undefined
        ? route.params
        : {...initialParams, ...(merge ? route.params : undefined), ...params};
    return {...state, index, routes: [...routes.slice(0, index), {...route, params: nextParams}]};
  },
});

const asPush = <Action extends NavigationAction>(action: Action): Action => {
  const {name, params} = action.payload as NavigatePayload;
  return {...action, type: 'PUSH', payload: {name, params}};
};

type Pushed<State extends NavigationState> = ReturnType<Router<State, NavigationAction>['getStateForAction']>;

const withKey = <State extends NavigationState>(
  state: Pushed<State>,
  key: string | undefined,
): Pushed<State> =>
  state === null || key === undefined
    ? state
    : ({
        ...state,
        routes: state.routes.map((route, i) => (i === state.routes.length - 1 ? {...route, key} : route)),
      } as Pushed<State>);
