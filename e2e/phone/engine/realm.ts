import vm from 'node:vm';
import {getClockScript} from '../../day.mts';

/** A value of the phone's engine, whose type only the app and its libraries know. */
// biome-ignore lint/suspicious/noExplicitAny: the native side takes and gives whatever the libraries agree on
export type Foreign = any;

export interface Realm {
  global: Foreign;
  run: (code: string, file?: string) => Foreign;
  runScript: (script: vm.Script) => void;
  object: () => Foreign;
  array: (items: readonly unknown[]) => Foreign;
  owns: (promise: unknown) => boolean;
  /** Copies native data into the engine, because to the app an array from outside isn't an `Array`. */
  data: <Value>(value: Value) => Value;
  error: (message: string, more?: object) => Error;
  bytes: (data: Uint8Array) => Uint8Array;
  promise: (
    executor: (resolve: (value?: unknown) => void, reject: (error: unknown) => void) => void,
  ) => Promise<unknown>;
  resolved: (value?: unknown) => Promise<unknown>;
}

// Node has these features, but a phone's engine doesn't.
const REMOVE_UNSUPPORTED_FEATURES = `
  const globals = ['WebAssembly', 'SharedArrayBuffer', 'Atomics', 'FinalizationRegistry', 'console'];
  for (const name of globals) delete globalThis[name];
  const international = ['DisplayNames', 'ListFormat', 'Locale', 'PluralRules', 'RelativeTimeFormat', 'Segmenter'];
  for (const name of [...international, 'supportedValuesOf']) delete Intl[name];
  delete Array.prototype.toSorted;
  for (const name of ['toReversed', 'toSorted', 'with']) delete Object.getPrototypeOf(Int8Array.prototype)[name];
  delete Array.fromAsync;
  delete ArrayBuffer.prototype.transfer;
  delete ArrayBuffer.prototype.transferToFixedLength;
  delete Object.groupBy;
  delete Map.groupBy;
  delete RegExp.escape;
  const iterators = Object.getPrototypeOf(Object.getPrototypeOf([][Symbol.iterator]()));
  for (const name of Object.getOwnPropertyNames(iterators)) delete iterators[name];
  delete globalThis.Iterator;
  delete Symbol.species;
`;

/** Creates a bare engine of the phone, without Node's modules, timers and console. */
export const makeRealm = (name: string): Realm => {
  const context = vm.createContext({}, {name, codeGeneration: {strings: true, wasm: false}});
  const run = (code: string, filename = 'phone.js'): Foreign => vm.runInContext(code, context, {filename});
  run(`{${REMOVE_UNSUPPORTED_FEATURES}}`);
  run(getClockScript());
  // Random tests simulate the time and chance of this process.
  run('((now, random) => { Date.now = now; Math.random = random; })')(Date.now, Math.random);
  const parse = run('JSON.parse');
  const InnerPromise = run('Promise');
  const promise: Realm['promise'] = run('(executor => new Promise(executor))');
  const data: Realm['data'] = value => (value === undefined ? value : parse(JSON.stringify(value)));
  return {
    global: run('globalThis'),
    run,
    object: run('(() => ({}))'),
    array: run('(items => Array.from(items))'),
    runScript: script => void script.runInContext(context),
    owns: value => value instanceof InnerPromise,
    data,
    error: run('((message, more) => Object.assign(new Error(message), more))'),
    bytes: run('(data => new Uint8Array(data))'),
    promise,
    resolved: value => promise(resolve => resolve(data(value))),
  };
};
