import type {
  DefinitionId,
  DispatchEffect,
  Effect,
  Effects,
  FlagsArgument,
  ModuleId,
  StartRequest,
} from './effects';
import {asModuleId, makeDispatchEffect, makeSpawnEffect} from './effects';
import type {Env, EnvProvider, StateAccess} from './env';
import type {ModuleDefinition, ModuleHandle, Spawned, StateProvider} from './supervisor';
import {genModuleId, spawnLate, supervisor} from './supervisor';

/**
 * A source of public states: the environment of an update, or the provider that a component's selector
 * receives.
 */
export type StateSource = {readonly state: StateAccess} | StateProvider;

type Parts<State, Msg, E, Public> = {readonly provideEnv?: EnvProvider<E>} & Pick<
  ModuleDefinition<State, Msg, NoInfer<E>, Public>,
  'init' | 'update' | 'onDispose'
> &
  ([State] extends [Public]
    ? {readonly selector?: (state: State) => Public}
    : {readonly selector: (state: State) => Public});

type Module<Msg, Public, Flags, State> = {
  readonly moduleId: DefinitionId<Flags>;
  /** Returns the definition, checked against the types that other modules use. */
  define<E = Env<Flags>>(parts: Parts<State, Msg, E, Public>): ModuleDefinition<State, Msg, E, Public>;
  /** Returns an effect that starts an instance. If `resultMsg` is given, the answer has the instance's id. */
  start<Extra = unknown>(...request: StartRequest<Flags, Extra>): Effect;
};

type OnlyInstance<Msg, Public, State> = {
  readonly uniqId: string;
  /** The id of the instance, known before it runs. */
  readonly id: ModuleId<Msg, Public>;
  /** Returns an effect that sends a message. */
  send(msg: Msg): DispatchEffect;
  /** Sends a message at once. For code outside of updates. */
  dispatch(msg: Msg): void;
  /**
   * Returns the public state, or `undefined` if the module doesn't run. Selectors that read it run again when
   * it changes.
   */
  read(from: StateSource): Public | undefined;
  find(): ModuleHandle<State, Msg> | undefined;
};

export type SingleModule<Msg, Public, Flags = undefined, State = Public> = Module<Msg, Public, Flags, State> &
  OnlyInstance<Msg, Public, State> & {
    /** Starts the instance, or returns the running one. */
    spawn(...flags: FlagsArgument<Flags>): Spawned<State, Msg>;
  };

export type LateModule<Msg, Public, Flags = undefined, State = Public> = Module<Msg, Public, Flags, State> &
  OnlyInstance<Msg, Public, State> & {
    /** Starts the instance and loads its code first if needed. Messages sent meanwhile are queued. */
    spawn(...flags: FlagsArgument<Flags>): Promise<Spawned<State, Msg>>;
    /**
     * Returns effects that send a message and start the module if it doesn't run, for messages that mustn't
     * get lost, such as a subscription. `send` only reaches a module that runs or is loading.
     */
    wake(msg: Msg): Effects;
  };

export type MultiModule<Msg, Public, Flags = undefined, State = Public> = Module<
  Msg,
  Public,
  Flags,
  State
> & {
  send(msg: Msg, instanceId: string): DispatchEffect;
  dispatch(msg: Msg, instanceId: string): void;
  read(from: StateSource, instanceId: string): Public | undefined;
  find(instanceId: string): ModuleHandle<State, Msg> | undefined;
  spawn(...flags: FlagsArgument<Flags>): Promise<Spawned<State, Msg>>;
};

const readFrom = (from: StateSource, id: string): unknown =>
  'getStateForId' in from ? from.getStateForId(id)?.get() : from.state.get(id);

const makeSingle = (moduleId: string, uniqId: string, spawn: (id: string, flags?: unknown) => unknown) => {
  const id = genModuleId(moduleId, uniqId);
  return {
    moduleId,
    uniqId,
    id,
    define: (parts: object) => ({id: moduleId, uniqId, ...parts}),
    start: (request?: object) => makeSpawnEffect({...request, moduleId} as never),
    send: (msg: unknown) => makeDispatchEffect(msg, id),
    wake: (msg: unknown) => [makeSpawnEffect({moduleId} as never), makeDispatchEffect(msg, id)],
    dispatch: (msg: unknown) => supervisor.dispatch(id, msg),
    read: (from: StateSource) => readFrom(from, id),
    find: () => supervisor.getModule(id),
    spawn: (flags?: unknown) => spawn(moduleId, flags),
  };
};

/**
 * The typed interface of a module with one instance: its messages, public state and flags. Its definition is
 * registered while the app loads.
 */
export const singleModule = <Msg, Public, Flags = undefined, State = Public>(
  moduleId: string,
  uniqId: string,
): SingleModule<Msg, Public, Flags, State> =>
  makeSingle(moduleId, uniqId, supervisor.spawn as never) as never;

/** Like `singleModule`, for a module whose code is loaded on first use (see `regModuleLoader`). */
export const lateModule = <Msg, Public, Flags = undefined, State = Public>(
  moduleId: string,
  uniqId: string,
): LateModule<Msg, Public, Flags, State> => makeSingle(moduleId, uniqId, spawnLate as never) as never;

/** Like `singleModule`, for a module with many instances. Its code may be loaded on first use. */
export const multiModule = <Msg, Public, Flags = undefined, State = Public>(
  moduleId: string,
): MultiModule<Msg, Public, Flags, State> =>
  ({
    moduleId,
    define: (parts: object) => ({id: moduleId, ...parts}),
    start: (request?: object) => makeSpawnEffect({...request, moduleId} as never),
    send: (msg: unknown, instanceId: string) => makeDispatchEffect(msg, asModuleId(instanceId)),
    dispatch: (msg: unknown, instanceId: string) => supervisor.dispatch(asModuleId(instanceId), msg),
    read: (from: StateSource, instanceId: string) => readFrom(from, instanceId),
    find: (instanceId: string) => supervisor.getModule(instanceId),
    spawn: (flags?: unknown) => spawnLate(moduleId as never, flags as never),
  }) as never;
