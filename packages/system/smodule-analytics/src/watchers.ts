import type {Effects} from '@lmco/core-runtime';
import type {TrackedEvent} from './messages';

type Watcher = (event: TrackedEvent) => Effects;

const watchers: Watcher[] = [];

/**
 * Registers a function for tools that show the sent events. It is called only while the feature flag for that
 * is on.
 */
export const regEventWatcher = (watcher: Watcher): void => {
  watchers.push(watcher);
};

export const notifyWatchers = (event: TrackedEvent): Effects => watchers.map(watcher => watcher(event));

const idWatchers: (() => Effects)[] = [];

/**
 * Registers a function that is called when the anonymous id changes, for example after signing out. For
 * modules that have sent the device's id to the server.
 */
export const regAnonymousIdWatcher = (watcher: () => Effects): void => {
  idWatchers.push(watcher);
};

export const notifyAnonymousIdWatchers = (): Effects => idWatchers.map(watcher => watcher());
