import {
  createNavigatorFactory,
  type ParamListBase,
  type TabNavigationState,
  TabRouter,
  type TabRouterOptions,
  useNavigationBuilder,
} from '@react-navigation/native';
import {useState} from 'react';
import {makeTabsRouter} from '../tabs-router';
import {setTabRouter} from '../whole-state';
import {CoveredContext} from './covered';
import type {CreateTabNavigator, TabBarProps, TabsProps} from './navigators.types';
import './page-style.web';

const Tabs = ({initialRouteName, tabBar, children}: TabsProps) => {
  const {state, descriptors, navigation, NavigationContent} = useNavigationBuilder<
    TabNavigationState<ParamListBase>,
    TabRouterOptions,
    Record<string, () => void>,
    object,
    Record<string, never>
  >(TabRouter, {initialRouteName, children, UNSTABLE_router: makeTabsRouter});

  // A tab renders when it is first opened, and then stays mounted.
  const shown = state.routes[state.index]!.key;
  const [opened, setOpened] = useState([shown]);
  if (!opened.includes(shown)) setOpened([...opened, shown]);

  return (
    <NavigationContent>
      <div style={{flex: 1, display: 'flex', flexDirection: 'column', minHeight: 0}}>
        {/* Displayed below the page, but first in the DOM, so that the keyboard reaches it before the content of the page. */}
        <nav style={{order: 1}}>{tabBar({state, navigation} as unknown as TabBarProps)}</nav>
        <div style={{flex: 1, position: 'relative'}}>
          {state.routes.map(({key}) =>
            key === shown || opened.includes(key) ? (
              <div
                key={key}
                className={`page ${key === shown ? '' : 'page-covered'}`}
                aria-hidden={key !== shown || undefined}
              >
                <CoveredContext value={key !== shown}>{descriptors[key]!.render()}</CoveredContext>
              </div>
            ) : null,
          )}
        </div>
      </div>
    </NavigationContent>
  );
};

const createNavigator = createNavigatorFactory(Tabs) as unknown as CreateTabNavigator;

export const createTabNavigator: CreateTabNavigator = () => {
  setTabRouter(TabRouter({}));
  return createNavigator();
};
