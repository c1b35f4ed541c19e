import {
  createNavigatorFactory,
  type ParamListBase,
  type StackNavigationState,
  StackRouter,
  type StackRouterOptions,
  useNavigationBuilder,
} from '@react-navigation/native';
import {useEffect} from 'react';
import {pop} from '../actions';
import {makeStackRouter} from '../stack-router';
import type {ScreenOptions} from '../types';
import type {CreateStackNavigator, NavigatorProps, TabPressEvent} from './navigators.types';
import {Pages, type Routes} from './pages.web';

type State = StackNavigationState<ParamListBase>;

const Stack = ({initialRouteName, screenOptions, children}: NavigatorProps) => {
  const {state, descriptors, navigation, NavigationContent} = useNavigationBuilder<
    State,
    StackRouterOptions,
    Record<string, () => void>,
    ScreenOptions,
    Record<string, never>
  >(StackRouter, {initialRouteName, screenOptions, children, UNSTABLE_router: makeStackRouter});

  useEffect(() => {
    let frame = 0;
    const listen = navigation.addListener as unknown as (
      type: 'tabPress',
      listener: (event: TabPressEvent) => void,
    ) => () => void;
    // A press on the selected tab closes the screens that were opened over its first one.
    const end = listen?.('tabPress', event => {
      const isFocused = navigation.isFocused();
      // Other listeners may still prevent it.
      frame = requestAnimationFrame(() => {
        const {index, key} = navigation.getState();
        if (isFocused && index > 0 && !event.defaultPrevented)
          navigation.dispatch({...pop(index), target: key});
      });
    });
    return () => {
      cancelAnimationFrame(frame);
      end?.();
    };
  }, [navigation]);

  return (
    <NavigationContent>
      <Pages routes={state.routes as Routes} descriptors={descriptors} />
    </NavigationContent>
  );
};

export const createStackNavigator = createNavigatorFactory(Stack) as unknown as CreateStackNavigator;
