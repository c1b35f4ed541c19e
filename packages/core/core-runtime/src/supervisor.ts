import type {
  DefinitionId,
  DispatchEffect,
  Effect,
  EffectFunction,
  Effects,
  FlagsArgument,
  MapEffect,
  MissingTarget,
  ModuleId,
  PublicStateOf,
  SpawnAnswer,
  SpawnRequest,
} from './effects';
import {asModuleId, EffectType, getEffectHandler, MAP_EFFECT_TYPE, preloadHandlers} from './effects';
import type {Env, EnvProvider} from './env';
import {defaultEnvProvider} from './env';
import {findQueuedCalls, isModuleLoading, modulesToPreload, startLoadingModule} from './late-modules';
import {makeInvokerMsg} from './messages';
import type {Registered} from './registry';
import {addInstance, allInstances, findInstance, findPublicSignal, removeInstance} from './registry';
import type {MemoNode, ReadableSignal} from './signals';
import {createMemo, runUntracked, Scope, SignalNode, setSignalErrorReporter} from './signals';
import type {Update} from './update';

export type ModuleDefinition<State, Msg, E, Public = State> = {
  readonly id: string;
  /** Set if the app can have only one instance of the module. */
  readonly uniqId?: string;
  readonly provideEnv?: EnvProvider<E>;
  /** Returns the public state. Without a selector, the whole state is public. */
  readonly selector?: (state: State) => Public;
  readonly init: (env: E) => Update<State>;
  readonly update: (msg: Msg, state: State, env: E) => Update<State>;
  readonly onDispose?: (state: State, env: E) => Effects;
};

/** A definition with any types, as the supervisor stores it. */
type AnyDefinition = ModuleDefinition<unknown, unknown, unknown, unknown>;

/** Defines a module that only its own views use. `connect` and `connectToRoute` register it. */
export const defineModule = <State, Msg, E = Env, Public = State>(
  definition: ModuleDefinition<State, Msg, E, Public>,
): ModuleDefinition<State, Msg, E, Public> => definition;

const definitions = new Map<string, AnyDefinition>();

export const regModuleDefinition = <State, Msg, E, Public>(
  definition: ModuleDefinition<State, Msg, E, Public>,
): void => {
  definitions.set(definition.id, definition as unknown as AnyDefinition);
};

/**
 * Returns the queue of the calls that wait for the definition's code. A new call joins them even if the code
 * has just registered the definition, because otherwise it would overtake them.
 */
const startLoadingIfLate = (definitionId: string): (() => void)[] | undefined =>
  definitions.has(definitionId) && !isModuleLoading(definitionId)
    ? undefined
    : startLoadingModule(
        definitionId,
        definition => regModuleDefinition(definition as AnyDefinition),
        error => reportError(error, {instanceId: '', during: `load ${definitionId}`}),
      );

/** Loads the code of a late module without spawning it, for other exports of the same file. */
export const loadModule = async (definitionId: string): Promise<void> => {
  const waiting = startLoadingIfLate(definitionId);
  if (waiting) await new Promise<void>(resolve => waiting.push(resolve));
};

/**
 * Loads all late code marked with `preload`, one file at a time. If all loaded at once on a slow network, a
 * screen that the customer opens meanwhile would wait for all of it.
 */
export const preloadCode = async (): Promise<void> => {
  for (const definitionId of modulesToPreload) await loadModule(definitionId);
  await preloadHandlers();
};

/** Returns the id of a single-instance module, which is known before the module runs. */
export const genModuleId = <Msg = unknown, Public = unknown>(
  moduleId: string,
  uniqId: string,
): ModuleId<Msg, Public> => `${moduleId}-${uniqId}` as ModuleId<Msg, Public>;

export interface ModuleHandle<State = unknown, Msg = unknown> extends Iterable<unknown> {
  readonly 0: ModuleId<Msg>;
  readonly 1: ModuleHandle<State, Msg>;
  readonly id: ModuleId<Msg>;
  readonly state: ReadableSignal<State>;
  readonly scope: Scope;
  readonly dispatch: (message: Msg) => void;
  readonly syncDispatch: (message: Msg) => void;
  readonly dispose: () => void;
  [Symbol.iterator](): Iterator<never>;
}

export type Spawned<State = unknown, Msg = unknown> = readonly [
  id: ModuleId<Msg>,
  handle: ModuleHandle<State, Msg>,
];

export type RuntimeError = {readonly instanceId: string; readonly during: string};

let reportError = (error: unknown, where: RuntimeError): void =>
  console.error(where.during, where.instanceId, error);

/**
 * Reports everything that modules and effect handlers throw to the error monitor. The runtime itself
 * continues.
 */
export const setRuntimeErrorReporter = (report: (error: unknown, where: RuntimeError) => void): void => {
  reportError = report;
  setSignalErrorReporter(error => report(error, {instanceId: '', during: 'reaction'}));
};

export type MessageWatcher = (instanceId: string, message: unknown, result: Update<unknown>) => unknown;

let watchMessage: MessageWatcher | undefined;

/**
 * Sets a callback for the developer tools: called when a module starts and after every message, with the
 * result.
 */
export const setMessageWatcher = (watch: MessageWatcher): void => {
  watchMessage = watch;
};

export const getMessageWatcher = (): MessageWatcher | undefined => watchMessage;

/** Delayed dispatches by their timer id. The ids are shared by the whole app. */
const timers = new Map<string, ReturnType<typeof setTimeout>>();

const IDLE = 0;
const UPDATING = 1;
const RUNNING_EFFECTS = 2;

/** Runs the effects of one module instance or class module. */
export class EffectHost {
  private cleanUps: (() => void)[] | undefined;
  protected isGone = false;

  constructor(
    readonly id: string,
    private readonly answer: (message: unknown) => void,
  ) {}

  readonly addOnDispose = (cleanUp: () => void): void => {
    if (this.isGone) {
      cleanUp();
      return;
    }
    this.cleanUps ??= [];
    this.cleanUps.push(cleanUp);
  };

  run(effects: Effects, dispatch: (message: unknown) => void = this.answer): void {
    if (Array.isArray(effects)) {
      for (const effect of effects) this.run(effect, dispatch);
      return;
    }
    try {
      const outcome = this.start(effects as Effect, dispatch);
      if (outcome instanceof Promise) outcome.catch(error => this.report(error, effects as Effect));
    } catch (error) {
      this.report(error, effects as Effect);
    }
  }

  private report(error: unknown, effect: Effect): void {
    reportError(error, {instanceId: this.id, during: `effect ${effect?.type}`});
  }

  private start(effect: Effect, dispatch: (message: unknown) => void): unknown {
    if (typeof effect === 'function') return (effect as EffectFunction)(dispatch, this.addOnDispose);
    switch (effect.type) {
      case EffectType.DISPATCH: {
        const {msg, id, failureType} = effect.data as DispatchEffect['data'];
        const target = findInstance(id);
        const waiting = target ? undefined : findQueuedCalls(id);
        if (target) target.receive(msg);
        else if (waiting) waiting.push(() => this.run(effect, dispatch));
        else if (failureType !== undefined) {
          const data: MissingTarget = {error: new Error(`No instance ${id} runs`), moduleID: id};
          dispatch({type: failureType, data});
        }
        return undefined;
      }
      case MAP_EFFECT_TYPE: {
        const {originEffect, mapTo, staticData} = effect.data as MapEffect['data'];
        this.run(originEffect, subMsg => dispatch({type: mapTo, data: {static: staticData, subMsg}}));
        return undefined;
      }
      case EffectType.SPAWN:
        this.spawn(effect.data as SpawnRequest, dispatch);
        return undefined;
      case EffectType.DISPOSE:
      case EffectType.DisposeModule:
        supervisor.dispose((effect.data as {instanceModuleId: string}).instanceModuleId);
        return undefined;
      case EffectType.DELAYED_DISPATCH:
        return startTimer(effect.data as Parameters<typeof startTimer>[0]);
      case EffectType.CANCEL_DISPATCH:
        return stopTimer(effect.data as string);
      case EffectType.AT_END:
        return this.addOnDispose(() => this.run(effect.data as Effects));
      default: {
        const handler = getEffectHandler(effect.type);
        if (!handler) throw new Error(`No handler is registered for the effect ${effect.type}`);
        return handler(effect, message => this.isGone || dispatch(message), this.addOnDispose, this.id);
      }
    }
  }

  private spawn(request: SpawnRequest, dispatch: (message: unknown) => void): void {
    const waiting = startLoadingIfLate(request.moduleId);
    if (waiting) waiting.push(() => this.isGone || this.spawnNow(request, dispatch));
    else this.spawnNow(request, dispatch);
  }

  private spawnNow(request: SpawnRequest, dispatch: (message: unknown) => void): void {
    const {moduleId, flags, resultMsg, extra} = request;
    let answer: SpawnAnswer;
    try {
      const [instanceId] = supervisor.spawn(moduleId, flags as never);
      answer = {ok: true, instanceId, extra};
    } catch (error) {
      reportError(error, {instanceId: this.id, during: `spawn ${moduleId}`});
      answer = {ok: false, moduleId, extra};
    }
    if (resultMsg !== undefined) dispatch(makeInvokerMsg(answer, {moduleId: this.id, resultMsg}));
  }

  end(): void {
    this.isGone = true;
    const cleanUps = this.cleanUps;
    this.cleanUps = undefined;
    if (!cleanUps) return;
    for (const cleanUp of cleanUps) {
      try {
        cleanUp();
      } catch (error) {
        reportError(error, {instanceId: this.id, during: 'clean-up'});
      }
    }
  }
}

const startTimer = (data: {msg: unknown; id: string; delay: {timeMs: number; id?: string}}): void => {
  const {timeMs, id: timerId} = data.delay;
  if (timerId !== undefined) stopTimer(timerId);
  const timer = setTimeout(() => {
    if (timerId !== undefined) timers.delete(timerId);
    findInstance(data.id)?.receive(data.msg);
  }, timeMs);
  if (timerId !== undefined) timers.set(timerId, timer);
};

const stopTimer = (timerId: string): void => {
  const timer = timers.get(timerId);
  if (timer === undefined) return;
  clearTimeout(timer);
  timers.delete(timerId);
};

class Instance implements Registered {
  readonly scope = new Scope();
  readonly state = new SignalNode<unknown>(undefined);
  private readonly host: EffectHost;
  private phase = IDLE;
  private queue: unknown[] | undefined;
  private isDisposed = false;
  private publicStateSource: unknown;
  private shown: unknown;
  private publicMemo: MemoNode<unknown> | undefined;
  private boundDispatch: ((message: unknown) => void) | undefined;
  private boundSyncDispatch: ((message: unknown) => void) | undefined;
  private boundDispose: (() => void) | undefined;

  constructor(
    readonly id: string,
    readonly definition: AnyDefinition,
    private readonly flags: unknown,
  ) {
    this.host = new EffectHost(id, message => this.receive(message));
  }

  // Lets a handle be destructured like the result of `spawn`.
  get 0(): string {
    return this.id;
  }
  get 1(): this {
    return this;
  }
  *[Symbol.iterator](): Iterator<never> {
    yield this.id as never;
    yield this as never;
  }

  get dispatch(): (message: unknown) => void {
    this.boundDispatch ??= message => this.receive(message);
    return this.boundDispatch;
  }

  get syncDispatch(): (message: unknown) => void {
    this.boundSyncDispatch ??= message => this.receiveNow(message);
    return this.boundSyncDispatch;
  }

  get dispose(): () => void {
    this.boundDispose ??= () => this.end();
    return this.boundDispose;
  }

  private env(): unknown {
    return (this.definition.provideEnv ?? defaultEnvProvider)(this.id, this.flags);
  }

  start(): void {
    this.phase = UPDATING;
    const result = this.definition.init(this.env());
    this.state.set(result[0]);
    watchMessage?.(this.id, {type: 'init', data: this.flags}, result);
    addInstance(this);
    this.runEffects(result[1]);
    this.drain();
  }

  receive(message: unknown): void {
    if (this.isDisposed) return;
    if (this.phase !== IDLE) {
      this.queue ??= [];
      this.queue.push(message);
      return;
    }
    runUntracked(this.handleAndDrain, message);
  }

  private readonly handleAndDrain = (message: unknown): void => {
    this.handle(message);
    this.drain();
  };

  /**
   * Handles the message at once, even while effects run. During an update the message is queued, because
   * there is no new state yet.
   */
  private receiveNow(message: unknown): void {
    if (this.phase !== RUNNING_EFFECTS) {
      this.receive(message);
      return;
    }
    this.queue ??= [];
    this.queue.push(message);
    this.drain();
    this.phase = RUNNING_EFFECTS;
  }

  private handle(message: unknown): void {
    this.phase = UPDATING;
    let result: Update<unknown>;
    try {
      result = this.definition.update(message, this.state.peek(), this.env());
      this.state.set(result[0]);
      // Drop the cached public state: it would keep the whole previous state in memory if it isn't read
      // again.
      if (this.publicStateSource !== result[0]) this.publicStateSource = this.shown = undefined;
    } catch (error) {
      this.phase = IDLE;
      const type = (message as {type?: unknown} | undefined)?.type ?? message;
      reportError(error, {instanceId: this.id, during: `update ${String(type)}`});
      return;
    }
    watchMessage?.(this.id, message, result);
    this.runEffects(result[1]);
  }

  private runEffects(effects: Effects): void {
    this.phase = RUNNING_EFFECTS;
    if (!this.isDisposed) this.host.run(effects);
    this.phase = IDLE;
  }

  private drain(): void {
    this.phase = IDLE;
    while (this.queue !== undefined && this.queue.length > 0 && !this.isDisposed) {
      // Messages that arrive during the update are added to the end of this queue.
      const waiting = this.queue;
      const message = waiting.shift();
      this.handle(message);
    }
  }

  private end(): void {
    if (this.isDisposed) return;
    if (this.phase === UPDATING) {
      queueMicrotask(() => this.end());
      return;
    }
    this.isDisposed = true;
    try {
      const finalEffects = this.definition.onDispose?.(this.state.peek(), this.env());
      if (finalEffects !== undefined) this.host.run(finalEffects);
    } catch (error) {
      reportError(error, {instanceId: this.id, during: 'onDispose'});
    }
    this.host.end();
    this.queue = undefined;
    // Stop the components of this instance first. Then selectors elsewhere run again and find no instance.
    this.scope.dispose();
    removeInstance(this);
    this.state.touch();
    this.publicMemo?.touch();
    this.publicMemo?.dispose();
    this.state.dispose();
  }

  readPublic(): unknown {
    const state = this.state.get();
    const {selector} = this.definition;
    if (selector === undefined) return state;
    if (this.publicStateSource !== state || this.shown === undefined) {
      this.publicStateSource = state;
      this.shown = selector(state);
    }
    return this.shown;
  }

  publicSignal(): ReadableSignal<unknown> {
    if (this.definition.selector === undefined) return this.state;
    this.publicMemo ??= createMemo(() => this.readPublic());
    return this.publicMemo;
  }
}

let spawnCount = 0;

const startInstance = (instance: Instance): void => instance.start();

/** Spawns a module and loads its code first if needed. Messages sent to it meanwhile are queued. */
export const spawnLate = <Flags>(
  definitionId: DefinitionId<Flags>,
  ...[flags]: FlagsArgument<Flags>
): Promise<Spawned> =>
  new Promise((resolve, reject) => {
    const act = () => {
      try {
        resolve(spawn(definitionId, flags as never));
      } catch (error) {
        reject(error);
      }
    };
    const waiting = startLoadingIfLate(definitionId);
    if (waiting) waiting.push(act);
    else act();
  });

/** A plain string has no type information about flags, so it can only spawn a module without flags. */
type FlagsFor<Id extends string> = Id extends DefinitionId<infer Flags> ? FlagsArgument<Flags> : [];

/** The type of the flags in an environment. */
export type FlagsOf<E> = E extends {readonly flags: infer Flags} ? Flags : unknown;

function spawn<State, Msg, E, Public>(
  definition: ModuleDefinition<State, Msg, E, Public>,
  ...flags: FlagsArgument<FlagsOf<E>>
): Spawned<State, Msg>;
function spawn<Id extends string>(definitionId: Id, ...flags: FlagsFor<Id>): Spawned;
function spawn(definition: string | {readonly id: string}, flags?: unknown): Spawned {
  const definitionId = typeof definition === 'string' ? definition : definition.id;
  // A definition that was imported from late code may not be registered yet.
  if (typeof definition !== 'string' && !definitions.has(definitionId))
    definitions.set(definitionId, definition as AnyDefinition);
  const found = definitions.get(definitionId);
  if (found === undefined) throw new Error(`No module ${definitionId} is registered`);
  const id =
    found.uniqId === undefined
      ? asModuleId(`${definitionId}#${++spawnCount}`)
      : genModuleId(definitionId, found.uniqId);
  const running = findInstance(id);
  if (running instanceof Instance) return [id, running as unknown as ModuleHandle];
  const instance = new Instance(id, found, flags);
  runUntracked(startInstance, instance);
  return [id, instance as unknown as ModuleHandle];
}

/**
 * Calls `act` with the instance. If its code is still loading, the call is queued. If it doesn't run, nothing
 * happens.
 */
const callWhenLoaded = (instanceId: string, act: (target: Registered) => void): void => {
  const target = findInstance(instanceId);
  if (target) act(target);
  else findQueuedCalls(instanceId)?.push(() => callWhenLoaded(instanceId, act));
};

const getModule = <State = unknown, Msg = unknown>(
  instanceId: string,
): ModuleHandle<State, Msg> | undefined => {
  const instance = findInstance(instanceId);
  return instance instanceof Instance ? (instance as unknown as ModuleHandle<State, Msg>) : undefined;
};

export const supervisor = {
  spawn,
  getModule,
  getModules: (): ModuleHandle[] => {
    const handles: ModuleHandle[] = [];
    for (const instance of allInstances())
      if (instance instanceof Instance) handles.push(instance as unknown as ModuleHandle);
    return handles;
  },
  dispatch: <Msg>(instanceId: ModuleId<Msg>, message: NoInfer<Msg>): void =>
    callWhenLoaded(instanceId, target => target.receive(message)),
  dispose: (instanceId: string): void => callWhenLoaded(instanceId, target => target.dispose()),
};

export type Supervisor = typeof supervisor;
export const getSupervisor = (): Supervisor => supervisor;

/** Lets selectors of components read the state of other instances, and run again when that state changes. */
export interface StateProvider {
  getStateForId<const Id extends string>(instanceId: Id): ReadableSignal<PublicStateOf<Id>> | undefined;
  getSingletonState<State, Msg, E, Public>(
    definition: ModuleDefinition<State, Msg, E, Public>,
  ): ReadableSignal<Public> | undefined;
}

export const stateProvider: StateProvider = {
  getStateForId: instanceId => findPublicSignal(instanceId) as never,
  getSingletonState: definition =>
    findPublicSignal(genModuleId(definition.id, definition.uniqId ?? '')) as never,
};
