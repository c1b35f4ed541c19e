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

/** Where others' public states are read: the environment of an update, or what a view's selector is given. */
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
  /** The definition, held to the types that its neighbours know. */
  define<E = Env<Flags>>(parts: Parts<State, Msg, E, Public>): ModuleDefinition<State, Msg, E, Public>;
  /** An effect that starts an instance, and answers with its id where it is asked to. */
  start<Extra = unknown>(...request: StartRequest<Flags, Extra>): Effect;
};

type OnlyInstance<Msg, Public, State> = {
  readonly uniqId: string;
  /** The address of the instance, known before it runs. */
  readonly id: ModuleId<Msg, Public>;
  /** An effect that sends a message. */
  send(msg: Msg): DispatchEffect;
  /** Sends a message at once, from code that isn't an update. */
  dispatch(msg: Msg): void;
  /** What it shows to others; nothing while it doesn't run. A selector that reads it runs again when it changes. */
  read(from: StateSource): Public | undefined;
  find(): ModuleHandle<State, Msg> | undefined;
};

export type SingleModule<Msg, Public, Flags = undefined, State = Public> = Module<Msg, Public, Flags, State> &
  OnlyInstance<Msg, Public, State> & {
    /** Starts it at once, or gives the instance that runs. */
    spawn(...flags: FlagsArgument<Flags>): Spawned<State, Msg>;
  };

export type LateModule<Msg, Public, Flags = undefined, State = Public> = Module<Msg, Public, Flags, State> &
  OnlyInstance<Msg, Public, State> & {
    /** Fetches its code first, unless it is there. What is sent meanwhile waits for it. */
    spawn(...flags: FlagsArgument<Flags>): Promise<Spawned<State, Msg>>;
    /**
     * An effect that sends a message which mustn't get lost, such as a subscription: the module starts with it. `send`
     * alone reaches only one that runs or is on its way.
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
 * What others know of a module that has one instance: its messages, its public state, the flags it starts with. Its
 * definition is registered while the app loads.
 */
export const singleModule = <Msg, Public, Flags = undefined, State = Public>(
  moduleId: string,
  uniqId: string,
): SingleModule<Msg, Public, Flags, State> =>
  makeSingle(moduleId, uniqId, supervisor.spawn as never) as never;

/** The same for a module whose code comes with its first use, by `regModuleLoader`. */
export const lateModule = <Msg, Public, Flags = undefined, State = Public>(
  moduleId: string,
  uniqId: string,
): LateModule<Msg, Public, Flags, State> => makeSingle(moduleId, uniqId, spawnLate as never) as never;

/** The same for a module with many instances, whether or not its code comes late. */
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
