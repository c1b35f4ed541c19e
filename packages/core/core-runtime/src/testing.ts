import type {Effects} from './effects';
import type {Env} from './env';
import type {Update} from './update';

type Some<Value> = Value extends object ? {readonly [Name in keyof Value]?: Some<Value[Name]>} : Value;

/**
 * The environment of a module under test, with as much of each field as its story needs. `states` holds what other
 * instances show, by their ids.
 */
export const makeTestEnv = <E extends Env = Env>({
  states = {},
  ...fields
}: Some<Omit<E, 'state'>> & {readonly states?: Readonly<Record<string, unknown>>}): E =>
  ({
    id: 'test',
    currentTime: 0,
    state: {get: (id: string) => states[id], has: (id: string) => id in states},
    ...fields,
  }) as unknown as E;

/** Tells a module's story: the state after these messages, and as text what the last one has led to. */
export const walkWith =
  <State, Msg, E>(update: (msg: Msg, state: State, env: E) => Update<State>, env: NoInfer<E>) =>
  (from: State, ...messages: readonly Msg[]) => {
    let [state, effects]: readonly [State, Effects] = [from, []];
    for (const message of messages) [state, effects] = update(message, state, env);
    // Bodies and stored values are texts of their own: their quotes read like all others.
    return {state, effects: JSON.stringify(effects).replaceAll('\\"', '"')};
  };
