import {pair as makePair, type Pair} from '@lmco/core-runtime';
import {isPromise} from '@lmco/core-utils';

export type Action<Type extends string = string, Data = unknown> = {
  readonly type: Type;
  readonly data?: Data;
};

export type ActionCreator<Type extends string, Args extends unknown[], Data> = ((...args: Args) => {
  readonly type: Type;
  readonly data: Data;
}) & {readonly type: Type};

type AnyCreator = ((...args: never[]) => Action) & {readonly type: string};

/** Creates an action creator: `createAction('open')`, `createAction('choose', payload<Store>())`. */
export function createAction<const Type extends string>(
  type: Type,
): (() => {readonly type: Type; readonly data?: undefined}) & {readonly type: Type};
export function createAction<const Type extends string, Args extends unknown[], Data>(
  type: Type,
  makeData: (...args: Args) => Data,
): ActionCreator<Type, Args, Data>;
export function createAction(type: string, makeData?: (...args: unknown[]) => unknown): AnyCreator {
  const create = (...args: unknown[]) => (makeData ? {type, data: makeData(...args)} : {type});
  return Object.assign(create, {type});
}

/** Use it for actions whose data is the argument of their creator. */
export const payload =
  <Data>() =>
  (data: Data): Data =>
    data;

/** Returns a function that creates wrapper actions, whose data is an action of an embedded model. */
export const createMapper =
  <Data = Action>() =>
  <const Type extends string>(type: Type): ActionCreator<Type, [Data], Data> =>
    createAction(type, payload<Data>());

/**
 * Work that a model starts. It can dispatch actions at any time. Its clean-ups run when the model is
 * disposed.
 */
export type ModelEffect = (
  dispatch: (action: Action) => void,
  addOnDispose: (cleanUp: () => void) => void,
) => unknown;
export type ModelEffects = ModelEffect | readonly ModelEffects[];

export type ModelUpdate<State> = Pair<State, ModelEffects>;

const NONE: ModelEffects = [];

export const pair = <State>(state: State, effects: ModelEffects): ModelUpdate<State> =>
  makePair(state, effects);

export const next = <State>(state: State): ModelUpdate<State> => makePair(state, NONE);

export const runModelEffects = (effects: ModelEffects, ...effectArguments: Parameters<ModelEffect>): void => {
  if (typeof effects === 'function') effects(...effectArguments);
  else for (const effect of effects) runModelEffects(effect, ...effectArguments);
};

/** Combines several effects into one. */
export const batch =
  (effects: readonly ModelEffects[]): ModelEffect =>
  (...effectArguments) =>
    runModelEffects(effects, ...effectArguments);

export type EffectFailure<Args extends unknown[] = unknown[]> = {
  readonly error: unknown;
  readonly args: Args;
};

type OutcomeActions<Name extends string, Data, Args extends unknown[]> = {
  readonly done: ActionCreator<`${Name}/done`, [Data], Data>;
  readonly fail: ActionCreator<`${Name}/fail`, [EffectFailure<Args>], EffectFailure<Args>>;
};

export type EffectMaker<Name extends string, Args extends unknown[], Result> = ((
  ...args: Args
) => ModelEffect) &
  OutcomeActions<Name, Awaited<Result>, Args>;

type EffectFactory<Name extends string> = (<Args extends unknown[], Result>(
  runTask: (...args: Args) => Result,
) => EffectMaker<Name, Args, Result>) &
  OutcomeActions<Name, unknown, unknown[]>;

/**
 * Creates effects from a function: with `const load = createEffect('load')((id: string) => api.load(id))`,
 * the effect `load('5')` dispatches `load.done` with the result, or `load.fail` if the promise is rejected.
 */
export const createEffect = <const Name extends string>(name: Name): EffectFactory<Name> => {
  const done = createAction(`${name}/done`, payload<unknown>());
  const fail = createAction(`${name}/fail`, payload<EffectFailure>());
  const factory = (runTask: (...args: unknown[]) => unknown) =>
    Object.assign(
      (...args: unknown[]): ModelEffect =>
        dispatch => {
          const result = runTask(...args);
          if (isPromise(result))
            result.then(
              data => dispatch(done(data)),
              error => dispatch(fail({error, args})),
            );
          else dispatch(done(result));
          return result;
        },
      {done, fail},
    );
  return Object.assign(factory, {done, fail}) as unknown as EffectFactory<Name>;
};

type Reducer<State, A> = (state: State, action: A) => State;

/** Combines several reducers into one that applies them in order. */
export const combineHubs =
  <State, A = Action>(reducers: readonly Reducer<State, A>[]): Reducer<State, A> =>
  (state, action) =>
    reducers.reduce((reduced, reducer) => reducer(reduced, action), state);

export type Model<State, A extends Action = Action> = {
  /** The key of the model's state in the root state. */
  readonly id: string;
  readonly init: () => ModelUpdate<State>;
  update: (action: A, state: State) => ModelUpdate<State>;
};

type TypeOf<State> = State extends {readonly type: infer Type} ? Type : never;
type StateOfTypes<State, Types> = Types extends readonly (infer Type)[]
  ? Extract<State, {readonly type: Type}>
  : State;

/** Lets a handler run another action of the same model. */
export type Helpers<State, A extends Action = Action> = {
  readonly update: (action: A, state: State) => ModelUpdate<State>;
};

declare const acceptedAction: unique symbol;

type Rule<A, Make> = {
  readonly type: string;
  readonly stateTypes: readonly unknown[] | null;
  readonly make: Make;
  readonly [acceptedAction]?: A;
};
type UpdateRule<A = unknown> = Rule<
  A,
  (state: never, action: never, helpers: Helpers<never>) => ModelUpdate<unknown>
>;
type EffectRule<A = unknown> = Rule<A, (data: never) => ModelEffects>;
type ActionOf<R> = R extends Rule<infer A extends Action, unknown> ? A : never;

type On<State> = <Creator extends AnyCreator, const Types extends readonly TypeOf<State>[] | null>(
  action: Creator,
  /** State types in which the rule applies. `null` means all. */
  types: Types,
  handler: (
    state: StateOfTypes<State, Types>,
    action: ReturnType<Creator>,
    helpers: Helpers<State>,
  ) => ModelUpdate<State>,
) => UpdateRule<ReturnType<Creator>>;

type OnEffect<State> = <Creator extends AnyCreator>(
  action: Creator,
  types: readonly TypeOf<State>[] | null,
  /** Receives the action's data. */
  makeEffect: (data: ReturnType<Creator>['data']) => ModelEffects,
) => EffectRule<ReturnType<Creator>>;

let reportUnhandledAction: (action: Action, modelId: string) => void = () => {};

/** Sets a callback for actions that no rule of their model handles. */
export const setNoReducersHandler = (handler: typeof reportUnhandledAction): void => {
  reportUnhandledAction = handler;
};

const makeRule = <Make>(
  {type}: {readonly type: string},
  stateTypes: readonly unknown[] | null,
  make: Make,
): Rule<never, Make> => ({type, stateTypes, make});

const matchesRule = ({type, stateTypes}: Rule<unknown, unknown>, action: Action, state: unknown): boolean =>
  type === action.type &&
  (stateTypes === null || stateTypes.includes((state as {type?: unknown} | null)?.type));

class ModelBuilder<State, A extends Action = never> {
  constructor(
    private readonly id: string,
    private readonly start: () => ModelUpdate<State>,
    private readonly updates: readonly UpdateRule[] = [],
    private readonly effectRules: readonly EffectRule[] = [],
  ) {}

  update<const Rules extends readonly UpdateRule[]>(
    register: (on: On<State>) => Rules,
  ): ModelBuilder<State, A | ActionOf<Rules[number]>> {
    const rules = register(makeRule as unknown as On<State>);
    return new ModelBuilder(this.id, this.start, [...this.updates, ...rules], this.effectRules);
  }

  effects<const Rules extends readonly EffectRule[]>(
    register: (on: OnEffect<State>) => Rules,
  ): ModelBuilder<State, A | ActionOf<Rules[number]>> {
    const rules = register(makeRule as unknown as OnEffect<State>);
    return new ModelBuilder(this.id, this.start, this.updates, [...this.effectRules, ...rules]);
  }

  build(): Model<State, A> {
    const {id, start, updates, effectRules} = this;
    const model: Model<State, A> = {
      id,
      init: start,
      update: (action, state) => {
        const rule = updates.find(candidate => matchesRule(candidate, action, state));
        const started = effectRules.filter(candidate => matchesRule(candidate, action, state));
        if (rule === undefined && started.length === 0) reportUnhandledAction(action, id);
        const updated = (rule?.make(state as never, action as never, helpers as unknown as Helpers<never>) ??
          next(state)) as ModelUpdate<State>;
        if (started.length === 0) return updated;
        return pair(updated[0], [updated[1], ...started.map(({make}) => make(action.data as never))]);
      },
    };
    const helpers: Helpers<State, A> = {update: (action, state) => model.update(action, state)};
    return model;
  }
}

/**
 * ```
 * defineModel({prefix: 'adult'})
 *   .init(() => next<State>({type: 'Idle'}))
 *   .update(on => [on(check, ['Idle'], (state, {data}) => pair(…, askAge(data)))])
 *   .build()
 * ```
 */
export const defineModel = ({prefix}: {readonly prefix: string}) => ({
  init: <State>(init: () => ModelUpdate<State>): ModelBuilder<State> => new ModelBuilder<State>(prefix, init),
});

export type ModelNotification = {readonly action: Action; readonly state: unknown};

/** Runs a model. After each action, the new state is rendered first, and then the effects start. */
export const runtime = <State, A extends Action>(
  init: () => ModelUpdate<State>,
  update: (action: A, state: State) => ModelUpdate<State>,
  render: (state: State, dispatch: (action: A) => void) => void,
) => {
  const listeners = new Set<(notification: ModelNotification) => void>();
  const waiting: A[] = [];
  let cleanUps: (() => void)[] = [];
  let isBusy = false;
  let isDisposed = false;

  const addOnDispose = (cleanUp: () => void) => {
    if (isDisposed) cleanUp();
    else cleanUps.push(cleanUp);
  };

  const show = ([state, effects]: ModelUpdate<State>, action?: A) => {
    current = state;
    render(state, dispatch);
    if (action !== undefined) for (const notify of [...listeners]) notify({action, state});
    runModelEffects(effects, dispatch as (action: Action) => void, addOnDispose);
  };

  /** Queues actions that are dispatched meanwhile, so that all listeners see the states in the same order. */
  const runTask = (first: () => void) => {
    isBusy = true;
    try {
      first();
    } finally {
      isBusy = false;
      const action = isDisposed ? undefined : waiting.shift();
      if (action !== undefined) runTask(() => show(update(action, current), action));
    }
  };

  const dispatch = (action: A) => {
    if (isDisposed) return;
    if (isBusy) waiting.push(action);
    else runTask(() => show(update(action, current), action));
  };

  const first = init();
  let current = first[0];
  runTask(() => show(first));

  return {
    addListener: (listener: (notification: ModelNotification) => void) => {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
    dispose: () => {
      if (isDisposed) return;
      isDisposed = true;
      const all = cleanUps;
      cleanUps = [];
      for (const cleanUp of all) cleanUp();
    },
  };
};
