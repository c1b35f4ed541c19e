import {navigateAction, throughStacks} from './actions';
import {containerRef} from './container';
import type {
  NameAndParams,
  NavigationAction,
  NavigationState,
  NavigationTarget,
  RouteParams,
  ScreenOptions,
} from './types';

export type ScreenEvent = 'focus' | 'blur' | 'beforeRemove' | 'state' | 'tabPress';

type Listener = (event: {
  readonly defaultPrevented: boolean;
  preventDefault(): void;
  /** What removes the screen. */
  readonly data?: {readonly action: NavigationAction};
}) => void;

/** What a screen's view navigates with. */
export interface ScreenNavigation {
  navigate(...target: NavigationTarget): void;
  /** Opens one more screen, also when one of this name is open. */
  push(...target: NameAndParams): void;
  replace(...target: NameAndParams): void;
  pop(count?: number): void;
  popToTop(): void;
  goBack(): void;
  canGoBack(): boolean;
  reset(state: NavigationState): void;
  dispatch(action: NavigationAction): void;
  setOptions(options: ScreenOptions): void;
  setParams(params: RouteParams): void;
  /** Returns the function that removes the listener. */
  addListener(event: ScreenEvent, listener: Listener): () => void;
  removeListener(event: ScreenEvent, listener: Listener): void;
  isFocused(): boolean;
  getParent(): ScreenNavigation | undefined;
  getState(): NavigationState;
}

const known = new WeakMap<ScreenNavigation, ScreenNavigation>();

/** The library's own `navigate` knows no keys. */
export const withRequests = (navigation: ScreenNavigation): ScreenNavigation => {
  let made = known.get(navigation);
  if (!made) {
    made = {
      ...navigation,
      navigate: (...target) =>
        navigation.dispatch(throughStacks(navigateAction(...target), containerRef.getRootState())),
    };
    known.set(navigation, made);
  }
  return made;
};
