import type {ComponentType, ReactNode} from 'react';
import type {NavigationAction, NavigationState, ScreenOptions, StackNavigator} from '../types';

export type NavigatorProps = {
  readonly initialRouteName?: string;
  readonly screenOptions?: ScreenOptions;
  readonly children: ReactNode;
};

/** Makes a separate stack. Features also use one for the steps of a longer process. */
export type CreateStackNavigator = () => StackNavigator & {readonly Navigator: ComponentType<NavigatorProps>};

export type TabPressEvent = {readonly defaultPrevented: boolean; preventDefault(): void};

export type TabsNavigation = {
  isFocused(): boolean;
  getState(): TabsState;
  dispatch(action: NavigationAction): void;
  emit(event: {
    readonly type: 'tabPress' | 'tabLongPress';
    readonly target: string;
    readonly canPreventDefault?: boolean;
  }): {readonly defaultPrevented?: boolean};
};

export type TabsState = NavigationState & {readonly index: number};

export type TabBarProps = {
  readonly state: TabsState;
  readonly navigation: TabsNavigation;
};

export type TabListeners = {
  readonly tabPress?: (event: TabPressEvent) => void;
  readonly tabLongPress?: () => void;
};

export type TabsProps = {
  readonly initialRouteName?: string;
  readonly tabBar: (props: TabBarProps) => ReactNode;
  readonly children: ReactNode;
};

type TabProps = {
  readonly name: string;
  readonly component: ComponentType;
  readonly listeners?: (props: {readonly navigation: TabsNavigation}) => TabListeners;
};

export type CreateTabNavigator = () => {
  readonly Navigator: ComponentType<TabsProps>;
  readonly Screen: (props: TabProps) => ReactNode;
};
