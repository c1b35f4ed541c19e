import type {ReactNode} from 'react';

export type RouteParams = Readonly<Record<string, unknown>>;

/** One screen in a navigation state; a stack or a tab bar keeps its own screens in `state`. */
export type NavigationRoute = {
  readonly name: string;
  readonly key?: string;
  readonly params?: RouteParams;
  readonly state?: NavigationState;
};

export type NavigationState = {
  readonly routes: readonly NavigationRoute[];
  readonly index?: number;
  readonly key?: string;
  readonly routeNames?: readonly string[];
  readonly type?: string;
  /** Of a tab bar: the tabs to which going back leads, and the one that shows. */
  readonly history?: readonly {readonly key: string}[];
  readonly stale?: boolean;
};

export type NavigationRootState = NavigationState;

export type NavigationRequest = {
  readonly name: string;
  /** `screen`, `params` and `initial` address a screen inside a stack; `flags` start the screen's module. */
  readonly params?: RouteParams;
  /** An open screen with this key is returned to; a new one takes it. */
  readonly key?: string;
  /** Whether the parameters are added to those of an open screen, or take their place. */
  readonly merge?: boolean;
  /** The request is dropped unless this route is the current one when its turn comes. */
  readonly requiredPrevRoute?: string;
};

export type NavigationAction = {
  readonly type: string;
  readonly payload?: object;
  readonly source?: string;
  readonly target?: string;
};

/** How a screen comes and looks. Phones have more options of their own: these are the ones that the app uses. */
export type ScreenOptions = {
  /** The name of the page in the browser's tab. */
  readonly title?: string;
  readonly presentation?: 'card' | 'modal' | 'transparentModal';
  readonly animation?: 'default' | 'none' | 'fade' | 'slide_from_right' | 'slide_from_bottom';
  /** Whether a swipe, or in the browser the Escape key, closes the screen. */
  readonly gestureEnabled?: boolean;
};

/** A view that takes a route's properties, whatever parameters it knows. */
export type ScreenComponent = (props: never) => ReactNode | Promise<ReactNode>;

/**
 * Where the browser shows the screen: "promo/:slug" carries the text parameter `slug`. Parameters of another kind are
 * read and written by the screen itself; names that aren't in the path stand behind the question mark.
 */
export type ScreenAddress = {
  readonly path: string;
  /** Addresses can be typed by anybody: what makes no sense gives nothing, and the main page opens. */
  readonly read: (values: Readonly<Record<string, string>>) => RouteParams | undefined;
  /** Nothing when these parameters can't stand in an address: then the browser shows that of the screen beneath. */
  readonly write: (params: RouteParams) => Readonly<Record<string, string | number | undefined>> | undefined;
};

export type LoadedScreen = {
  readonly default: ScreenComponent;
  /** Named here, and not in the options, where it would keep the texts of the screen in the first load. */
  readonly title?: string;
};

export type ScreenDeclaration = {
  readonly name: string;
  /** Its code comes when the screen is first opened: the first screen doesn't pay for the rest. */
  readonly load?: () => Promise<ScreenComponent | LoadedScreen>;
  /** For the few screens that are needed at once. */
  readonly component?: ScreenComponent;
  readonly options?: ScreenOptions;
  readonly initialParams?: RouteParams;
  /**
   * Without one it is made from the name. `false`: the screen can't be opened from outside, and the browser shows the
   * address of the screen beneath.
   */
  readonly address?: string | ScreenAddress | false;
  /** The customer will need it soon after the start, so its code is fetched then. */
  readonly preload?: boolean;
};

/** What a stack offers to those who declare screens as elements. */
export type StackNavigator = {
  readonly Screen: (props: {
    readonly name: string;
    readonly component: ScreenComponent;
    readonly options?: ScreenOptions | (() => ScreenOptions);
    readonly initialParams?: RouteParams;
  }) => ReactNode;
  readonly Group: (props: {
    readonly screenOptions?: ScreenOptions;
    readonly children: ReactNode;
  }) => ReactNode;
};

export type ScreenContribution =
  ScreenDeclaration | readonly ScreenDeclaration[] | ((navigator: StackNavigator) => ReactNode);
