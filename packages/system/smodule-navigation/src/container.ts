import {getShownScreen} from './registry';
import type {NavigationAction, NavigationRootState, NavigationRoute} from './types';

/** The methods of the app's navigation container that code outside of components can use. */
export interface NavigationContainer {
  isReady(): boolean;
  getCurrentRoute(): NavigationRoute | undefined;
  getRootState(): NavigationRootState | undefined;
  canGoBack(): boolean;
  dispatch(action: NavigationAction): void;
}

type Listener = () => void;

/** Holds the container while it is mounted. Listeners can be added before that. */
export class ContainerRef implements NavigationContainer {
  current: NavigationContainer | null = null;
  /** Whether features that load late still have to register screens. */
  isIncomplete = false;
  /** When the current screen appeared, by `performance.now()`. */
  shownAt = 0;
  private shownKey: string | undefined;
  private readonly listeners = {ready: new Set<Listener>(), state: new Set<Listener>()};

  isReady(): boolean {
    return this.current?.isReady() ?? false;
  }

  getCurrentRoute(): NavigationRoute | undefined {
    const route = this.isReady() ? this.current?.getCurrentRoute() : undefined;
    return route && getShownScreen(route);
  }

  getRootState(): NavigationRootState | undefined {
    return this.isReady() ? this.current?.getRootState() : undefined;
  }

  canGoBack(): boolean {
    return this.isReady() && this.current!.canGoBack();
  }

  dispatch(action: NavigationAction): void {
    this.current?.dispatch(action);
  }

  /**
   * "ready" is emitted again when late screens were added, "state" after every change of the root state.
   * Returns the function that removes the listener.
   */
  addListener(event: 'ready' | 'state', listener: Listener): () => void {
    const listeners = this.listeners[event];
    listeners.add(listener);
    return () => listeners.delete(listener);
  }

  emit(event: 'ready' | 'state'): void {
    const key = this.getCurrentRoute()?.key;
    if (key !== this.shownKey) this.shownAt = performance.now();
    this.shownKey = key;
    for (const listener of [...this.listeners[event]]) listener();
  }
}

export const containerRef = new ContainerRef();
