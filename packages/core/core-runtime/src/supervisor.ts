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
import {callForModule, neededSoon, waitingFor} from './late-modules';
import {makeInvokerMsg} from './messages';
import type {Registered} from './registry';
import {addInstance, allInstances, findInstance, findPublicSignal, removeInstance} from './registry';
import type {MemoNode, ReadableSignal} from './signals';
import {createMemo, runUntracked, Scope, SignalNode, setSignalErrorReporter} from './signals';
import type {Update} from './update';

export type ModuleDefinition<State, Msg, E, Public = State> = {
  readonly id: string;
  /** Present when the app has one instance of the module at most. */
  readonly uniqId?: string;
  readonly provideEnv?: EnvProvider<E>;
  /** What others may read of the state; without it, the whole state. */
  readonly selector?: (state: State) => Public;
  readonly init: (env: E) => Update<State>;
  readonly update: (msg: Msg, state: State, env: E) => Update<State>;
  readonly onDispose?: (state: State, env: E) => Effects;
};

/** Any definition, whatever its types: what the supervisor keeps. */
type AnyDefinition = ModuleDefinition<unknown, unknown, unknown, unknown>;

/** Gives a definition its exact types; `regModuleDefinition` makes it known. */
export const defineModule = <State, Msg, E = Env, Public = State>(
  definition: ModuleDefinition<State, Msg, E, Public>,
): ModuleDefinition<State, Msg, E, Public> => definition;

const definitions = new Map<string, AnyDefinition>();

export const regModuleDefinition = <State, Msg, E, Public>(
  definition: ModuleDefinition<State, Msg, E, Public>,
): void => {
  definitions.set(definition.id, definition as unknown as AnyDefinition);
};

const callFor = (definitionId: string): (() => void)[] | undefined =>
  definitions.has(definitionId)
    ? undefined
    : callForModule(
        definitionId,
        definition => regModuleDefinition(definition as AnyDefinition),
        error => reportError(error, {instanceId: '', during: `load ${definitionId}`}),
      );

/** Brings the code of a module that comes late, for what else comes with it. */
export const loadModule = async (definitionId: string): Promise<void> => {
  const waiting = callFor(definitionId);
  if (waiting) await new Promise<void>(resolve => waiting.push(resolve));
};

/**
 * Brings all late code that says of itself that it is needed soon: in turn, or on a bad network what the customer opens
 * meanwhile would wait for all of it.
 */
export const preloadCode = async (): Promise<void> => {
  for (const definitionId of neededSoon) await loadModule(definitionId);
  await preloadHandlers();
};

/** The address of a single-instance module, known before it runs. */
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

/** The error monitor hears of everything that a module or a handler throws; the runtime itself goes on. */
export const setRuntimeErrorReporter = (report: (error: unknown, where: RuntimeError) => void): void => {
  reportError = report;
  setSignalErrorReporter(error => report(error, {instanceId: '', during: 'reaction'}));
};

export type MessageWatcher = (instanceId: string, message: unknown, result: Update<unknown>) => unknown;

let watchMessage: MessageWatcher | undefined;

/** Developers' tools hear of every start of a module, of every message that it has taken, and of what came of it. */
export const setMessageWatcher = (watch: MessageWatcher): void => {
  watchMessage = watch;
};

export const getMessageWatcher = (): MessageWatcher | undefined => watchMessage;

/** Timer ids are one namespace for the whole app. */
const timers = new Map<string, ReturnType<typeof setTimeout>>();

const IDLE = 0;
const UPDATING = 1;
const RUNNING_EFFECTS = 2;

/** Whoever returned effects: a module instance, or a class module. */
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
        const waiting = target ? undefined : waitingFor(id);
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
    const waiting = callFor(request.moduleId);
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
  private shownFor: unknown;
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

  // A handle can be taken apart like the result of `spawn`.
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

  /** Handles the message at once, also while effects run; not during an update, which has no new state yet. */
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
      // Nobody may ask for it again: what was shown of the former state would keep all of that.
      if (this.shownFor !== result[0]) this.shownFor = this.shown = undefined;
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
      // Whatever arrives meanwhile lands behind what waits already.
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
      const farewell = this.definition.onDispose?.(this.state.peek(), this.env());
      if (farewell !== undefined) this.host.run(farewell);
    } catch (error) {
      reportError(error, {instanceId: this.id, during: 'onDispose'});
    }
    this.host.end();
    this.queue = undefined;
    // Views of this instance stop first; then selectors elsewhere read again and find it gone.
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
    if (this.shownFor !== state || this.shown === undefined) {
      this.shownFor = state;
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

/** Spawns a module whose code may have to come first. What it is sent from now on waits for it. */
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
    const waiting = callFor(definitionId);
    if (waiting) waiting.push(act);
    else act();
  });

/** A plain text says nothing of the flags: with it a module can only be spawned without any. */
type FlagsFor<Id extends string> = Id extends DefinitionId<infer Flags> ? FlagsArgument<Flags> : [];

/** The flags that an environment was made with. */
export type FlagsOf<E> = E extends {readonly flags: infer Flags} ? Flags : unknown;

function spawn<State, Msg, E, Public>(
  definition: ModuleDefinition<State, Msg, E, Public>,
  ...flags: FlagsArgument<FlagsOf<E>>
): Spawned<State, Msg>;
function spawn<Id extends string>(definitionId: Id, ...flags: FlagsFor<Id>): Spawned;
function spawn(definition: string | {readonly id: string}, flags?: unknown): Spawned {
  const definitionId = typeof definition === 'string' ? definition : definition.id;
  // A definition that came with late code wasn't registered by anybody yet.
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

/** Does nothing for an instance that doesn't run. If its code is loading, the act waits for it. */
const reach = (instanceId: string, act: (target: Registered) => void): void => {
  const target = findInstance(instanceId);
  if (target) act(target);
  else waitingFor(instanceId)?.push(() => reach(instanceId, act));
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
    reach(instanceId, target => target.receive(message)),
  dispose: (instanceId: string): void => reach(instanceId, target => target.dispose()),
};

export type Supervisor = typeof supervisor;
export const getSupervisor = (): Supervisor => supervisor;

/** Through which the selectors of views read other instances, and run again when those change. */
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
