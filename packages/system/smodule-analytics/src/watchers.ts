import type {Effects} from '@lmco/core-runtime';
import type {TrackedEvent} from './messages';

type Watcher = (event: TrackedEvent) => Effects;

const watchers: Watcher[] = [];

/** For tools that show events as they leave. They hear of them while the flag for that is on. */
export const regEventWatcher = (watcher: Watcher): void => {
  watchers.push(watcher);
};

export const tellWatchers = (event: TrackedEvent): Effects => watchers.map(watcher => watcher(event));

const idWatchers: (() => Effects)[] = [];

/** For whoever has told the service by which anonymous id it knows this device: a sign-out brings another one. */
export const regAnonymousIdWatcher = (watcher: () => Effects): void => {
  idWatchers.push(watcher);
};

export const tellOfAnonymousId = (): Effects => idWatchers.map(watcher => watcher());
