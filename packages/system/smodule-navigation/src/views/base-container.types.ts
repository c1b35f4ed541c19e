import type {NavigationContainerProps, NavigationContainerRef} from '@react-navigation/native';
import type {ComponentType, Ref} from 'react';

export type AppContainerRef = NavigationContainerRef<ReactNavigation.RootParamList>;

type Props = NavigationContainerProps & {
  readonly ref?: Ref<AppContainerRef>;
  /** Returns the title of the browser's tab for the title of a screen. */
  readonly nameOf: (title: string | undefined) => string;
};

/** The library's container, adapted to the platform. */
export type BaseContainer = ComponentType<Props>;
