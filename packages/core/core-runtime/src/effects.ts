import {loadCodeWithRetries} from './late-code';
import {loadLateFeatures} from './late-features';
import type {AnswerType, Creator, Invoker, Message, Nothing} from './messages';
import {makeInvokerMsg} from './messages';

/** A description of work. The handler of its type does the work after the update that returned the effect. */
export type Effect<Type extends string = string, Data = unknown> = {
  readonly type: Type;
  readonly data?: Data;
};

type Work = (dispatch: (message: unknown) => void, addOnDispose: (cleanUp: () => void) => void) => unknown;

declare const isEffect: unique symbol;

/** Work given directly as a function. Unlike an effect, tests and error reports can't tell what it does. */
export type EffectFunction = Work & {readonly [isEffect]: true};

/**
 * Only for the few features listed in `scripts/forbidden-patterns.ts`. All others register a handler and
 * return its effect.
 */
export const makeFunctionEffect = (work: Work): EffectFunction => work as EffectFunction;

export type Effects = Effect | EffectFunction | readonly Effects[];

const NONE: readonly Effects[] = Object.freeze([]);

export const none = (): Effects => NONE;

export const isSingleEffect = (value: unknown): value is Effect =>
  typeof value === 'object' && value !== null && !Array.isArray(value) && 'type' in value;

export type EffectHandler<E = Effect> = (
  effect: E,
  dispatch: (message: unknown) => void,
  addOnDispose: (cleanUp: () => void) => void,
  instanceId: string,
) => unknown;

const handlers = new Map<string, EffectHandler>();

type Load = () => Promise<unknown>;

const loaders = new Map<string, Load>();
const handlersToPreload = new Set<Load>();

/**
 * Registers effect handlers that the first screen doesn't need. `load` imports the file that registers them.
 * It is called for the first effect of this type (or of the effect set with this prefix), or with `preload`
 * soon after the first screen is shown.
 */
export const regEffectLoader = (
  typeOrPrefix: string,
  load: Load,
  {preload = false}: {readonly preload?: boolean} = {},
): void => {
  loaders.set(typeOrPrefix, load);
  if (preload) handlersToPreload.add(load);
};

/** If a file fails to load here, it is loaded again for its first effect. */
export const preloadHandlers = async (): Promise<void> => {
  for (const load of handlersToPreload) await load().catch(() => {});
};

const getLateHandler = (type: string): EffectHandler | undefined => {
  const load = loaders.get(type) ?? loaders.get(type.slice(0, type.lastIndexOf('/')));
  const coming = load ? loadCodeWithRetries(load) : loadLateFeatures();
  return (
    coming &&
    (async (...call) => {
      await coming;
      const handler = load ? handlers.get(type) : getEffectHandler(type);
      if (!handler) throw new Error(`No handler is registered for the effect ${type}`);
      return handler(...call);
    })
  );
};

export const getEffectHandler = (type: string): EffectHandler | undefined =>
  handlers.get(type) ?? getLateHandler(type);

/**
 * Registers the handler of an effect type. If given the creator from an effect set, the handler's data is
 * typed.
 */
export function regEffect<Type extends string, Data>(
  creator: Creator<Type, Data>,
  handler: EffectHandler<{readonly type: Type; readonly data: Data extends Nothing ? undefined : Data}>,
): void;
export function regEffect(
  type: string,
  handler: EffectHandler<{readonly type: string; readonly data: never}>,
): void;
export function regEffect(effect: string | {readonly type: string}, handler: EffectHandler<never>): void {
  handlers.set(typeof effect === 'string' ? effect : effect.type, handler as EffectHandler);
}

export const MAP_EFFECT_TYPE = 'core-runtime/MAP';

export const EffectType = {
  DISPATCH: 'core-runtime/DISPATCH',
  SPAWN: 'core-runtime/SPAWN',
  DISPOSE: 'core-runtime/DISPOSE',
  DELAYED_DISPATCH: 'core-runtime/DELAYED_DISPATCH',
  CANCEL_DISPATCH: 'core-runtime/CANCEL_DISPATCH',
  AT_END: 'core-runtime/AT_END',
  DisposeModule: 'disposeModule',
} as const;

declare const addressOf: unique symbol;

/**
 * The id of a module instance. Its type also knows which messages the instance accepts and its public state.
 */
export type ModuleId<Msg, Public = unknown> = string & {
  readonly [addressOf]: {takes: (message: Msg) => void; shows: Public};
};

/**
 * Types an id that is plain text, for example from a route or from an invoker. The caller must be sure which
 * messages the instance accepts.
 */
export const asModuleId = <Msg = unknown, Public = unknown>(id: string): ModuleId<Msg, Public> =>
  id as ModuleId<Msg, Public>;

export type PublicStateOf<Id extends string> = Id extends ModuleId<never, infer Public> ? Public : unknown;

export type DispatchEffect = Effect<typeof EffectType.DISPATCH> & {
  readonly data: {readonly msg: unknown; readonly id: ModuleId<unknown>; readonly failureType?: string};
};

export const makeDispatchEffect = <Msg>(
  msg: NoInfer<Msg>,
  id: ModuleId<Msg>,
  failureType?: string,
): DispatchEffect => ({type: EffectType.DISPATCH, data: {msg, id: id as ModuleId<unknown>, failureType}});

/** Sends the answer to the module that asked for it. */
export const makeAnswerEffect = <Data>(
  data: Data,
  invoker: Invoker<Data>,
  failureType?: string,
): DispatchEffect =>
  makeDispatchEffect(makeInvokerMsg(data, invoker), asModuleId(invoker.moduleId), failureType);

/**
 * Sent to the sender of a message if the target instance doesn't run and the sender passed a `failureType`.
 */
export type MissingTarget = {readonly error: Error; readonly moduleID: string};

export type SpawnAnswer<Extra = unknown> =
  | {readonly ok: true; readonly instanceId: string; readonly extra: Extra}
  | {readonly ok: false; readonly moduleId: string; readonly extra: Extra};

declare const startsWith: unique symbol;

/** The id of a module definition. Its type also knows the flags that instances start with. */
export type DefinitionId<Flags> = string & {readonly [startsWith]: Flags};

/** Flags as the last argument, which is optional only if the module works without flags. */
export type FlagsArgument<Flags> = undefined extends Flags ? [flags?: Flags] : [flags: Flags];

type Start<Flags, Extra> = {
  readonly resultMsg?: AnswerType<SpawnAnswer<Extra>>;
  readonly extra?: Extra;
} & (undefined extends Flags ? {readonly flags?: Flags} : {readonly flags: Flags});

export type StartRequest<Flags, Extra> = undefined extends Flags
  ? [request?: Start<Flags, Extra>]
  : [request: Start<Flags, Extra>];

export type SpawnRequest<Flags = unknown, Extra = unknown> = Start<Flags, Extra> & {
  readonly moduleId: DefinitionId<Flags>;
};

export const makeSpawnEffect = <Flags, Extra = unknown>(data: SpawnRequest<Flags, Extra>): Effect => ({
  type: EffectType.SPAWN,
  data,
});

export const makeDisposeEffect = (data: {readonly instanceModuleId: string}): Effect => ({
  type: EffectType.DISPOSE,
  data,
});

export const makeDisposeModuleEffect = (instanceModuleId: string): Effect => ({
  type: EffectType.DisposeModule,
  data: {instanceModuleId},
});

export type Delay = {readonly timeMs: number; readonly id?: string};

export const makeDelayedDispatchEffect = <Msg>(
  msg: NoInfer<Msg>,
  id: ModuleId<Msg>,
  delay: Delay,
): Effect => ({type: EffectType.DELAYED_DISPATCH, data: {msg, id, delay}});

export const makeCancelDispatch = (id: string): Effect => ({type: EffectType.CANCEL_DISPATCH, data: id});

/**
 * Starts something that must stop with the module, such as a subscription, a timer or a child module. `end`
 * runs when the instance is disposed, so `onDispose` doesn't have to stop it.
 */
export const makeWhileAliveEffect = (begin: Effects, end: Effects): Effects => [
  begin,
  {type: EffectType.AT_END, data: end},
];

export type MapEffect = Effect<typeof MAP_EFFECT_TYPE> & {
  readonly data: {readonly originEffect: Effects; readonly mapTo: string; readonly staticData: unknown};
};

/** Wraps every message that the inner effects dispatch as `{type: mapTo, data: {static, subMsg}}`. */
export const map = (originEffect: Effects, mapTo: string, staticData?: unknown): MapEffect => ({
  type: MAP_EFFECT_TYPE,
  data: {originEffect, mapTo, staticData},
});

type RequestMessage = Message & {readonly data?: {readonly invoker?: {readonly resultMsg: unknown}}};

let requestMessageType: string | undefined;

/**
 * Tells `mapWithHttpInvoker` the message type of HTTP requests. The runtime can't import it from the HTTP
 * module, which is in a higher layer.
 */
export const setRequestMessageType = (type: string): void => {
  requestMessageType = type;
};

const readdressFirstRequest = (
  effects: Effects,
  wrap: (resultMsg: unknown) => unknown,
): Effects | undefined => {
  if (typeof effects === 'function') return undefined;
  if (Array.isArray(effects)) {
    for (let i = 0; i < effects.length; i++) {
      const changed = readdressFirstRequest(effects[i], wrap);
      if (changed !== undefined) return effects.map((effect, j) => (j === i ? changed : effect));
    }
    return undefined;
  }
  const effect = effects as Effect;
  if (effect.type === MAP_EFFECT_TYPE) {
    const data = effect.data as MapEffect['data'];
    const originEffect = readdressFirstRequest(data.originEffect, wrap);
    return originEffect && {...effect, data: {...data, originEffect}};
  }
  if (effect.type !== EffectType.DISPATCH) return undefined;
  const data = effect.data as DispatchEffect['data'];
  const msg = data.msg as RequestMessage | undefined;
  if (requestMessageType === undefined || msg?.type !== requestMessageType) return undefined;
  const invoker = msg.data?.invoker;
  if (!invoker) return effect;
  const readdressed = {
    ...msg,
    data: {...msg.data, invoker: {...invoker, resultMsg: wrap(invoker.resultMsg)}},
  };
  return {...effect, data: {...data, msg: readdressed}};
};

/** Like `map`, but also wraps the response of the first HTTP request among the effects. */
export const mapWithHttpInvoker = (request: {
  readonly originEffect: Effects;
  readonly mapTo: string;
  readonly staticData?: unknown;
}): MapEffect => {
  const {originEffect, mapTo, staticData} = request;
  const wrap = (subMsg: unknown) => ({type: mapTo, data: {static: staticData, subMsg}});
  return map(readdressFirstRequest(originEffect, wrap) ?? originEffect, mapTo, staticData);
};
