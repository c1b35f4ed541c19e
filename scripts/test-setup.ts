import {setTimeout as sleep} from 'node:timers/promises';
import {afterAll, vi} from 'vitest';

// All test files of a worker share one process, because starting a new one for each took most of the time.
// This setup gives every file the same clean state as in its own process.

interface LoadedModule {
  promise?: unknown;
  exports?: unknown;
  meta?: object | undefined;
  evaluated: boolean;
  readonly importers: Set<unknown>;
}

declare const __vitest_worker__: {
  readonly evaluatedModules: {readonly idToModuleMap: ReadonlyMap<string, LoadedModule>};
  readonly resolvingModules: ReadonlySet<string>;
};

declare const __vitest_mocker__: {queueMock: (id: string, importer: string, factory?: unknown) => void};

/** Libraries and the map of the town stay loaded. The town is the same for all tests and slow to create. */
const KEPT_MODULES = ['/node_modules/', '/service/world/town/'];

/**
 * Makes the app's own modules load again, so that registries, instances and signals are empty. Libraries stay
 * loaded.
 */
const unloadOwnModules = (): void => {
  for (const [id, loaded] of __vitest_worker__.evaluatedModules.idToModuleMap) {
    if (KEPT_MODULES.some(folder => id.includes(folder))) continue;
    loaded.promise = undefined;
    loaded.exports = undefined;
    loaded.evaluated = false;
    loaded.importers.clear();
    // Otherwise the factory of an earlier file's `vi.mock` would be used for a later `vi.mock` without a
    // factory.
    if (loaded.meta && 'mockedModule' in loaded.meta) loaded.meta = undefined;
  }
};

/** A lazy component may still be loading when its test ends. */
const isImporting = (): boolean =>
  __vitest_worker__.resolvingModules.size > 0 ||
  [...__vitest_worker__.evaluatedModules.idToModuleMap].some(
    ([id, {promise, evaluated}]) => promise !== undefined && !evaluated && id !== import.meta.filename,
  );

// Runs before each file, not after it, because `afterAll` doesn't run if a file fails to load or all its
// tests are skipped. Wait first for the imports of the previous file: they would load modules without the
// mocks of this one.
do await sleep(1);
while (isImporting());
unloadOwnModules();

// If several modules import a mock while its factory runs, Vitest calls the factory for each of them and
// creates several modules. The local service, which loads its routes in parallel, then had two stores of
// payments, and a card added to one was missing in the other. So the factory runs only once here.
const {queueMock}: typeof __vitest_mocker__ = Object.getPrototypeOf(__vitest_mocker__);
__vitest_mocker__.queueMock = (id, importer, factory) => {
  let made: unknown;
  const makeOnce = typeof factory === 'function' ? () => (made ??= factory()) : factory;
  queueMock.call(__vitest_mocker__, id, importer, makeOnce);
};

// Vitest's fake timers keep the timers that they find at their first use as the real ones. These must not be
// the simulated timers of a test with random histories.
vi.useRealTimers();

const startedTimers = new Set<NodeJS.Timeout>();
const {setTimeout, setInterval} = globalThis;
const trackTimers = <Begin extends typeof setTimeout | typeof setInterval>(begin: Begin): Begin =>
  new Proxy(begin, {
    apply: (target, self, args) => {
      const timer = Reflect.apply(target, self, args);
      startedTimers.add(timer);
      return timer;
    },
  });
Object.assign(globalThis, {setTimeout: trackTimers(setTimeout), setInterval: trackTimers(setInterval)});

/** An update may cause another one, and that one the next. React gets time for this many. */
const MAX_UPDATES = 5;

/**
 * Waits until React has rendered all updates. Vitest removes `window` after the last file of a worker, and
 * React would then fail.
 */
const waitForReact = async () => {
  const {unstable_IdlePriority: idle, unstable_scheduleCallback: schedule} = await import('scheduler');
  for (let update = 0; update < MAX_UPDATES; update++)
    await new Promise<void>(resolve => void schedule(idle, () => resolve()));
};

/**
 * A longer timeout than Vitest's default, because a busy machine is slow, and work that continues after a
 * timeout would disturb the next test.
 */
const WAIT_TIMEOUT_MS = 60_000;
const {waitFor} = vi;
vi.waitFor = (check, options) =>
  waitFor(check, typeof options === 'number' ? options : {timeout: WAIT_TIMEOUT_MS, ...options});

afterAll(async () => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  // Also restores the time zone, which would change dates in the next file.
  vi.unstubAllEnvs();
  vi.waitFor = waitFor;
  const {getSupervisor} = await import('@lmco/core-runtime');
  for (const instance of getSupervisor().getModules()) instance.dispose();
  for (const timer of startedTimers) clearTimeout(timer);
  Object.assign(globalThis, {setTimeout, setInterval});
  if (typeof document === 'object') {
    document.body.replaceChildren();
    // Restores the original width, in case a test has set the width of a phone.
    Reflect.deleteProperty(document.documentElement, 'clientWidth');
    window.dispatchEvent(new Event('resize'));
    localStorage.clear();
    sessionStorage.clear();
    history.replaceState(null, '', '/');
    // Components that are still mounted react to the changes above.
    await waitForReact();
  }
});
