import {areLateFeaturesMissing, runAfterLateFeatures} from '@lmco/core-runtime';
import {lightColors} from '@lmco/core-theme';
import {DefaultTheme} from '@react-navigation/native';
import {memo, useEffect, useLayoutEffect, useState} from 'react';
import {joinBrowserHistory} from '../browser-history';
import {containerRef} from '../container';
import {endClosedRoutes} from '../route-life';
import {navigationService, service} from '../service';
import type {NavigationAction, NavigationRequest, NavigationState} from '../types';
import {reportUnknownScreen} from '../unknown-screen';
import {type LibraryContainer, withWholeState} from '../whole-container';
import {BaseContainer} from './base-container';
import type {AppContainerRef} from './base-container.types';
import {RootStack} from './stacks';

const APP_NAME = 'Торвен';

const nameOf = (title: string | undefined): string => (title ? `${title} — ${APP_NAME}` : APP_NAME);

const theme = {
  ...DefaultTheme,
  colors: {...DefaultTheme.colors, background: lightColors.background.backgroundPrimary},
};

const setContainer = (container: AppContainerRef | null) => {
  const current = container && withWholeState(container as unknown as LibraryContainer);
  containerRef.current = current;
  navigationService.navigationRef.current = current;
  return () => {
    // If Android replaces the app's window, the next container is mounted before this one is unmounted.
    if (containerRef.current !== current) return;
    containerRef.current = null;
    navigationService.navigationRef.current = null;
  };
};

const announceChange = (): void => {
  endClosedRoutes();
  containerRef.emit('state');
  navigationService.emitStateChange();
};

/**
 * Repeats the request if a feature that loads late may have the screen. Otherwise reports the screen as
 * unknown.
 */
const repeatOrReport = (action: NavigationAction): void => {
  const {name, routes} = (action.payload ?? {}) as Partial<NavigationRequest & NavigationState>;
  if (containerRef.isIncomplete && name !== undefined) {
    service.repeat(action, name);
    return;
  }
  // Going back from the last screen has no name, and isn't an error.
  for (const unknown of routes ?? (name === undefined ? [] : [{name}])) reportUnknownScreen(unknown.name);
};

/** Re-renders the stacks when late features have registered their screens. */
const useLateScreens = (): void => {
  const [isIncomplete, setIncomplete] = useState(areLateFeaturesMissing);
  // Set before the container is ready, so that requests wait from the start.
  useLayoutEffect(() => {
    if (!isIncomplete) return;
    containerRef.isIncomplete = true;
    runAfterLateFeatures(() => setIncomplete(false));
  }, [isIncomplete]);
  useEffect(() => {
    if (isIncomplete || !containerRef.isIncomplete) return;
    containerRef.isIncomplete = false;
    containerRef.emit('ready');
  }, [isIncomplete]);
};

type Props = {
  /** Called once, when screens can be opened. */
  readonly onReady?: () => void;
};

/** The app's only navigation container, with all its stacks. */
export const AppNavigator = memo(({onReady}: Props) => {
  useEffect(joinBrowserHistory, []);
  useLateScreens();
  return (
    <BaseContainer
      ref={setContainer}
      theme={theme}
      nameOf={nameOf}
      // Lets a request by name also reach screens of stacks beside or inside the current one.
      navigationInChildEnabled
      onStateChange={announceChange}
      onUnhandledAction={action => repeatOrReport(action as NavigationAction)}
      onReady={() => {
        navigationService.markAsReady();
        containerRef.emit('ready');
        onReady?.();
      }}
    >
      <RootStack />
    </BaseContainer>
  );
});
