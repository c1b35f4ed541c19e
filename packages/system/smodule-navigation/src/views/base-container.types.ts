import type {NavigationContainerProps, NavigationContainerRef} from '@react-navigation/native';
import type {ComponentType, Ref} from 'react';

export type AppContainerRef = NavigationContainerRef<ReactNavigation.RootParamList>;

type Props = NavigationContainerProps & {
  readonly ref?: Ref<AppContainerRef>;
  /** What a browser calls the page, by the title of its screen. */
  readonly nameOf: (title: string | undefined) => string;
};

/** The library's container, with what the platform needs of it. */
export type BaseContainer = ComponentType<Props>;
