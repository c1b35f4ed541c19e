import type {ModuleId, PublicStateOf} from './effects';
import type {EnvFields} from './env-fields';
import {findInstance, readPublicState} from './registry';

/** Read access to the public state of every running instance. */
export type StateAccess = {
  get<const Id extends string>(instanceId: Id): PublicStateOf<Id> | undefined;
  has(instanceId: string): boolean;
};

export interface Env<Flags = unknown> extends EnvFields {
  /** The id of the instance that this environment belongs to. */
  readonly id: ModuleId<unknown>;
  readonly flags: Flags;
  readonly state: StateAccess;
  readonly randomUuid: string;
  readonly currentTime: number;
}

const stateAccess: StateAccess = {
  get: instanceId => readPublicState(instanceId) as never,
  has: instanceId => findInstance(instanceId) !== undefined,
};

let makeUuid = (): string => globalThis.crypto!.randomUUID();

/** Sets the UUID generator, for platforms without `crypto.randomUUID`. */
export const setUuidSource = (make: () => string): void => {
  makeUuid = make;
};

export const randomUuid = (): string => makeUuid();

/** Created for every call of `init`, `update` and `onDispose`, so the constructor must be cheap. */
class ModuleEnv {
  private uuid: string | undefined;
  private time: number | undefined;

  constructor(
    readonly id: string,
    readonly flags: unknown,
  ) {}

  get state(): StateAccess {
    return stateAccess;
  }

  get randomUuid(): string {
    this.uuid ??= makeUuid();
    return this.uuid;
  }

  get currentTime(): number {
    this.time ??= Date.now();
    return this.time;
  }
}

/** Adds environment fields, given as getters. The package that owns the fields calls it while it loads. */
export const regEnvFields = (fields: Partial<EnvFields>): void => {
  Object.defineProperties(ModuleEnv.prototype, makeConfigurable(Object.getOwnPropertyDescriptors(fields)));
};

const makeConfigurable = (fields: PropertyDescriptorMap): PropertyDescriptorMap => {
  for (const name of Object.keys(fields)) fields[name] = {...fields[name], configurable: true};
  return fields;
};

export type EnvProvider<E> = (instanceId: string, flags: unknown) => E;

export const provideEnv = <Flags = unknown>(instanceId: string, flags: Flags): Env<Flags> =>
  new ModuleEnv(instanceId, flags) as unknown as Env<Flags>;

export const defaultEnvProvider = provideEnv;

/**
 * Returns a provider that adds fields to the environment, given as getters: `envWith({get height() {…}})`.
 * The fields are added to a class once, not on every call.
 */
export const envWith = <Extra extends object, Flags = unknown>(
  extra: Extra & ThisType<Env<Flags> & Extra>,
  base: EnvProvider<Env<Flags>> = provideEnv as EnvProvider<Env<Flags>>,
): EnvProvider<Env<Flags> & Extra> => {
  const descriptors = makeConfigurable(Object.getOwnPropertyDescriptors(extra) as PropertyDescriptorMap);
  if (base !== (provideEnv as EnvProvider<Env<Flags>>)) {
    return (instanceId, flags) =>
      Object.defineProperties(base(instanceId, flags), descriptors) as Env<Flags> & Extra;
  }
  class WiderEnv extends ModuleEnv {}
  Object.defineProperties(WiderEnv.prototype, descriptors);
  return (instanceId, flags) => new WiderEnv(instanceId, flags) as unknown as Env<Flags> & Extra;
};
