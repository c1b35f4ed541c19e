import {readFileSync} from 'node:fs';
import vm from 'node:vm';
import type {Device} from '../device';
import type {Foreign} from './realm';

const FRAME_MS = 16;

export const createTimers = (device: Device) => {
  const {guard, setAppState} = device;
  const timers = new Map<number, NodeJS.Timeout>();
  let last = 0;

  /** Android runs no timers while another app is open. It runs those that are due when the customer returns. */
  const paused = new Map<number, () => void>();
  const run = (id: number, work: () => void) => {
    if (device.isAndroid && device.appState === 'background') paused.set(id, work);
    else work();
  };
  device.setAppState = state => {
    setAppState(state);
    if (state === 'background') return;
    for (const [id, work] of paused) {
      paused.delete(id);
      work();
    }
  };

  const start =
    (set: (work: () => void, ms: number) => NodeJS.Timeout) =>
    (work: (...args: unknown[]) => void, ms = 0, ...args: unknown[]) => {
      last += 1;
      const id = last;
      const call = guard(() => work(...args));
      timers.set(
        id,
        set(() => run(id, call), ms),
      );
      return id;
    };
  const clear = (id: number) => {
    clearTimeout(timers.get(id));
    timers.delete(id);
    paused.delete(id);
  };
  const setTimer = start(setTimeout);
  return {
    global: {
      setTimeout: setTimer,
      setInterval: start(setInterval),
      clearTimeout: clear,
      clearInterval: clear,
      requestAnimationFrame: (work: (now: number) => void) =>
        setTimer(() => work(performance.now()), FRAME_MS),
      cancelAnimationFrame: clear,
    },
    stop: () => {
      for (const timer of timers.values()) clearTimeout(timer);
    },
  };
};

const scripts = new Map<string, vm.Script>();

/** Reads and parses the bundle only once for all starts. */
export const scriptOf = (bundle: string) => {
  const cached = scripts.get(bundle);
  if (cached) return cached;
  const script = new vm.Script(readFileSync(bundle, 'utf8'), {filename: 'app.js'});
  scripts.set(bundle, script);
  return script;
};

/**
 * Returns a function for the number of modules that had run when the app first became visible. The bundle defines all
 * modules, but runs each of them at its first import.
 */
export const countModulesAtStart = (device: Device) => {
  let count = 0;
  let countAtStart = 0;
  let define: ((factory: Foreign, id: unknown, needs: unknown) => void) | undefined;
  Object.defineProperty(device.app.global, '__d', {
    get: () => define,
    set: (originalDefine: NonNullable<typeof define>) => {
      define = (factory, id, needs) => {
        const run = (...args: unknown[]) => {
          count += 1;
          return factory(...args);
        };
        originalDefine(run, id, needs);
      };
    },
  });
  const {hideSplash} = device;
  device.hideSplash = () => {
    countAtStart ||= count;
    hideSplash();
  };
  return () => countAtStart;
};
