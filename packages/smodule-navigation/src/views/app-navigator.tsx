import {lightColors} from '@lmco/core-theme';
import type {NavigationContainerRef} from '@react-navigation/native';
import {DefaultTheme, NavigationContainer} from '@react-navigation/native';
import {memo, useEffect} from 'react';
import {navigateTo} from '../actions';
import {joinBrowserHistory} from '../browser-history';
import type {NavigationContainer as Container} from '../container';
import {containerRef} from '../container';
import {wayTo} from '../registry';
import {endLeftRoutes} from '../route-life';
import {navigationService} from '../service';
import type {NavigationAction, NavigationRequest, NavigationState} from '../types';
import {reportUnknownScreen} from '../unknown-screen';
import {RootStack} from './stacks';

const APP_NAME = 'Торвен';

const documentTitle = {
  formatter: (options?: {readonly title?: string}) =>
    options?.title ? `${options.title} — ${APP_NAME}` : APP_NAME,
};

const theme = {
  ...DefaultTheme,
  colors: {...DefaultTheme.colors, background: lightColors.background.backgroundPrimary},
};

const attach = (container: NavigationContainerRef<ReactNavigation.RootParamList> | null): void => {
  containerRef.current = container as unknown as Container | null;
  navigationService.navigationRef.current = containerRef.current;
};

const announceChange = (): void => {
  endLeftRoutes();
  containerRef.emit('state');
  navigationService.emitStateChange();
};

/** A screen of a stack that hasn't drawn yet is reached through the routes that lead to it. */
const findWay = ({type, payload}: NavigationAction): void => {
  const {name, params, routes} = (payload ?? {}) as Partial<NavigationRequest & NavigationState>;
  const way = type === 'NAVIGATE' && name !== undefined ? wayTo(name, params) : undefined;
  if (way && way.name !== name) containerRef.dispatch(navigateTo(way));
  // Going back from the last screen has no name, and is no fault.
  else
    for (const unknown of routes ?? (name === undefined ? [] : [{name}])) reportUnknownScreen(unknown.name);
};

type Props = {
  /** Called once, when screens can be opened. */
  readonly onReady?: () => void;
};

/** The app's one navigation container with all its stacks. */
export const AppNavigator = memo(({onReady}: Props) => {
  useEffect(joinBrowserHistory, []);
  return (
    <NavigationContainer
      ref={attach}
      theme={theme}
      documentTitle={documentTitle}
      // A request by name also reaches the screens of stacks beside or inside the current one.
      navigationInChildEnabled
      onStateChange={announceChange}
      onUnhandledAction={action => findWay(action as NavigationAction)}
      onReady={() => {
        navigationService.markAsReady();
        containerRef.emit('ready');
        onReady?.();
      }}
    >
      <RootStack />
    </NavigationContainer>
  );
});
