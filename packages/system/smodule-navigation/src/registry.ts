import type {ComponentType} from 'react';
import {modalScreenOptions} from './options';
import type {ScreenName} from './screen-table';
import {homeTabsName, INITIAL_SCREEN} from './screens';
import type {
  LoadedScreen,
  NavigationRequest,
  NavigationRoute,
  RouteParams,
  ScreenComponent,
  ScreenContribution,
  ScreenDeclaration,
  ScreenOptions,
} from './types';

type Stack = {
  /** Names of the routes that lead to the stack, including its own. */
  readonly way: readonly ScreenName[];
  readonly firstScreen: ScreenName;
  readonly options?: ScreenOptions;
};

const stacks = {
  RootStack: {way: [], firstScreen: INITIAL_SCREEN},
  HomeStack: {way: [homeTabsName, 'HomeStack'], firstScreen: 'HomeScreen'},
  // The route of the catalogue's stack has another name.
  CatalogStack: {way: [homeTabsName, 'CATALOG_STACK'], firstScreen: 'CatalogScreen'},
  FavoriteStack: {way: [homeTabsName, 'FavoriteStack'], firstScreen: 'FavoriteScreen'},
  // This stack is a tab too. Without tabs, it opens over the main screen.
  ProfileStack: {way: ['ProfileStack'], firstScreen: 'ProfileScreen'},
  CartStack: {way: ['CartStack'], firstScreen: 'CartScreen'},
  CheckoutStack: {way: ['CheckoutStack'], firstScreen: 'FastCheckoutScreen'},
  PRODUCT_STACK: {way: ['PRODUCT_STACK'], firstScreen: 'ProductScreen'},
  // Without tabs, the catalogue opens over the current screen.
  ModalCatalogStack: {way: ['ModalCatalogStack'], firstScreen: 'CatalogScreen'},
  // The filters of a product list, which open over it.
  FiltersStack: {way: ['FiltersStack'], firstScreen: 'FiltersScreen', options: modalScreenOptions},
} satisfies Record<string, Stack>;

export type StackKey = keyof typeof stacks;

export const STACKS: Readonly<Record<StackKey, Stack>> = stacks;

const contributions = new Map<StackKey, ScreenContribution[]>();

/** Cache of all screens, cleared when one is registered. Each step back and forth searches it. */
let places: readonly Place[] | undefined;

/**
 * Adds screens to a stack. Features call it while they load, so all screens are known before the first one
 * shows.
 */
export const registerScreens = (stackKey: StackKey, contribution: ScreenContribution): void => {
  places = undefined;
  const known = contributions.get(stackKey);
  if (known) known.push(contribution);
  else contributions.set(stackKey, [contribution]);
};

export const getContributions = (stackKey: StackKey): readonly ScreenContribution[] =>
  contributions.get(stackKey) ?? [];

/**
 * Returns the screens that are declared as data. Those declared by a function are known only while their
 * stack renders.
 */
export const declaredScreens = (stackKey: StackKey): readonly ScreenDeclaration[] =>
  getContributions(stackKey).flatMap(contribution =>
    typeof contribution === 'function'
      ? []
      : (contribution as unknown as ScreenDeclaration | readonly ScreenDeclaration[]),
  );

export const listScreens = (): readonly ScreenDeclaration[] =>
  [...contributions.keys()].flatMap(declaredScreens);

export type Place = {readonly stackKey: StackKey; readonly declaration: ScreenDeclaration};

const listPlaces = (): readonly Place[] =>
  (Object.keys(STACKS) as StackKey[]).flatMap(stackKey =>
    declaredScreens(stackKey).map(declaration => ({stackKey, declaration})),
  );

/** Finds a screen and its stack. If a screen is in several stacks, the first one counts. */
export const findPlace = (matches: (declaration: ScreenDeclaration) => boolean): Place | undefined => {
  places ??= listPlaces();
  return places.find(({declaration}) => matches(declaration));
};

/** Returns the stack inside the route with this name. */
export const findStack = (
  name: string,
): {readonly stackKey: StackKey; readonly firstScreen: ScreenName} | undefined => {
  const stackKey = (Object.keys(STACKS) as StackKey[]).find(key => STACKS[key].way.at(-1) === name);
  return stackKey && {stackKey, firstScreen: STACKS[stackKey].firstScreen};
};

const findStackOfRoute = (name: string): Stack | undefined =>
  Object.values(STACKS).find(({way}) => way.at(-1) === name);

const findScreenOrStack = (name: string): {readonly options?: ScreenOptions} | undefined =>
  findPlace(screen => screen.name === name)?.declaration ?? findStackOfRoute(name);

/** Returns how the screen or stack with this name covers the ones below it, unless it is a usual screen. */
export const getPresentation = (name: string): ScreenOptions['presentation'] =>
  findScreenOrStack(name)?.options?.presentation;

/** Whether a usual screen or stack has this name, which hides everything below it. Modal ones don't count. */
export const isFullScreen = (name: string): boolean => {
  const found = findScreenOrStack(name);
  return found !== undefined && found.options?.presentation === undefined;
};

/**
 * Returns the screen that a route shows. A stack opens before it renders: until then, its state or its
 * parameters tell which screen it will show.
 */
export const getShownScreen = (route: NavigationRoute): NavigationRoute => {
  const next = route.state?.routes[route.state.index ?? route.state.routes.length - 1];
  if (next) return getShownScreen(next);
  const stack = findStackOfRoute(route.name);
  if (!stack && route.name !== homeTabsName) return route;
  const {screen = stack?.firstScreen, params} = (route.params ?? {}) as RouteParams;
  return typeof screen === 'string'
    ? getShownScreen({...route, name: screen, params} as NavigationRoute)
    : route;
};

/** Returns the declaration of the screen that a route shows, or is about to show. */
export const getShownDeclaration = (route: NavigationRoute): ScreenDeclaration | undefined => {
  const {name} = getShownScreen(route);
  return findPlace(declaration => declaration.name === name)?.declaration;
};

/** Returns the names of the routes that lead to a screen or a stack. */
const getRoutesTo = (name: string): readonly ScreenName[] | undefined => {
  const stack = findStackOfRoute(name);
  if (stack) return stack.way.slice(0, -1);
  const place = findPlace(declaration => declaration.name === name);
  return place && STACKS[place.stackKey].way;
};

/**
 * Returns a request for the root stack, with parameters that lead to the screen inside. `undefined` for an
 * unknown screen.
 */
export const makeRequestTo = (name: string, params?: RouteParams): NavigationRequest | undefined =>
  getRoutesTo(name)?.reduceRight(
    (inner, route) =>
      ({
        name: route,
        params: {screen: inner.name, params: inner.params, initial: false},
      }) as NavigationRequest,
    {name, params} as NavigationRequest,
  );

type Loading = {
  promise?: Promise<ScreenComponent>;
  component?: ScreenComponent;
  title?: string;
  known?: ComponentType<never>;
  whenReady?: () => Promise<unknown>;
};

const loadings = new WeakMap<ScreenDeclaration, Loading>();

const getLoading = (declaration: ScreenDeclaration): Loading => {
  let loading = loadings.get(declaration);
  if (!loading) {
    loading = {component: declaration.component};
    loadings.set(declaration, loading);
  }
  return loading;
};

export const getLoadedScreen = (declaration: ScreenDeclaration): ScreenComponent | undefined =>
  getLoading(declaration).component;

/**
 * Returns the title for browsers and screen readers. For a screen that loads later, it is known only when the
 * code is there.
 */
export const getScreenTitle = (declaration: ScreenDeclaration): string | undefined =>
  getLoading(declaration).title ?? declaration.options?.title;

/**
 * Returns the component for the very first frame of a screen. It renders from the parameters alone and must
 * be light.
 */
export const getFirstFrame = (declaration: ScreenDeclaration) =>
  getLoading(declaration).known as ComponentType<{readonly onBackPress: () => void}> | undefined;

/** Resolves when the screen can render. `undefined` if it can render at once. */
export const waitUntilScreenReady = (declaration: ScreenDeclaration): Promise<unknown> | undefined =>
  getLoading(declaration).whenReady?.();

/** Loads the code of a screen once. After a failure, the next call tries again. */
export const loadScreen = (declaration: ScreenDeclaration): Promise<ScreenComponent> => {
  const loading = getLoading(declaration);
  loading.promise ??= fetchScreen(declaration).then(
    ({default: component, title, known, whenReady}) => {
      Object.assign(loading, {component, title, known, whenReady});
      return component;
    },
    error => {
      loading.promise = undefined;
      throw error;
    },
  );
  return loading.promise;
};

const fetchScreen = async ({name, component, load}: ScreenDeclaration): Promise<LoadedScreen> => {
  const loaded = component ?? (await load?.());
  if (!loaded) throw new Error(`The screen ${name} has no view`);
  return 'default' in loaded ? loaded : {default: loaded};
};

const preload = (declaration: ScreenDeclaration) => loadScreen(declaration).catch(() => {});

const preloadOneByOne = async (declarations: readonly ScreenDeclaration[]): Promise<void> => {
  for (const declaration of declarations) await preload(declaration);
};

/** Loads the code of a screen, if it loads late. Rejects if that isn't possible now. */
export const loadScreenByName = async (screenName: ScreenName): Promise<void> => {
  const declaration = listScreens().find(({name}) => name === screenName);
  if (declaration) await loadScreen(declaration);
};

/**
 * Loads the code of screens that the customer will need next: the given ones, or all with `preload`. The
 * latter load one after another, because on a bad network a screen that is pressed meanwhile would have to
 * wait for all of them. If loading fails, it is repeated when the screen opens.
 */
export const preloadScreens = (names?: readonly ScreenName[]): void => {
  const declarations = listScreens();
  if (names) for (const screen of declarations.filter(({name}) => names.includes(name))) void preload(screen);
  else void preloadOneByOne(declarations.filter(screen => screen.preload));
};
