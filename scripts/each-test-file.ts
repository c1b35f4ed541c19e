import {getSupervisor} from '@lmco/core-runtime';
import {afterAll, vi} from 'vitest';

// All test files of a worker share one process: starting one for each took most of the time. Here every file gets what
// it would find in a process of its own.

interface LoadedModule {
  promise?: unknown;
  exports?: unknown;
  evaluated: boolean;
  readonly importers: Set<unknown>;
}

declare const __vitest_worker__: {
  readonly evaluatedModules: {readonly idToModuleMap: ReadonlyMap<string, LoadedModule>};
};

/** The app's own files load anew, with registries, instances and signals as empty as at a start. Libraries stay. */
const forgetOwnModules = (): void => {
  for (const [id, loaded] of __vitest_worker__.evaluatedModules.idToModuleMap) {
    if (id.includes('/node_modules/')) continue;
    loaded.promise = undefined;
    loaded.exports = undefined;
    loaded.evaluated = false;
    loaded.importers.clear();
  }
};

const begun = new Set<NodeJS.Timeout>();
const {setTimeout, setInterval} = globalThis;
const noting = <Begin extends typeof setTimeout | typeof setInterval>(begin: Begin): Begin =>
  new Proxy(begin, {
    apply: (target, self, args) => {
      const timer = Reflect.apply(target, self, args);
      begun.add(timer);
      return timer;
    },
  });
Object.assign(globalThis, {setTimeout: noting(setTimeout), setInterval: noting(setInterval)});

afterAll(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  for (const instance of getSupervisor().getModules()) instance.dispose();
  for (const timer of begun) clearTimeout(timer);
  Object.assign(globalThis, {setTimeout, setInterval});
  if (typeof document === 'object') {
    document.body.replaceChildren();
    localStorage.clear();
    sessionStorage.clear();
    history.replaceState(null, '', '/');
  }
  forgetOwnModules();
});
