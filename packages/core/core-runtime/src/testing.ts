import type {Effects} from './effects';
import type {Env} from './env';
import type {Update} from './update';

type DeepPartial<Value> = Value extends object
  ? {readonly [Name in keyof Value]?: DeepPartial<Value[Name]>}
  : Value;

type Given<E> = DeepPartial<Omit<E, 'state'>> & {readonly states?: Readonly<Record<string, unknown>>};

/**
 * Returns an environment for tests, with only the fields that the test needs. `states` holds the public
 * states of other instances by id.
 */
export const makeTestEnv = <E extends Env = Env>(given: Given<E> = {} as Given<E>): E => {
  const {states = {}, ...fields} = given;
  return {
    id: 'test',
    currentTime: 0,
    state: {get: (id: string) => states[id], has: (id: string) => id in states},
    ...fields,
  } as unknown as E;
};

/**
 * Runs the messages through an update function. Returns the last state, and the effects of the last message
 * as text.
 */
export const runMessagesWith =
  <State, Msg, E>(update: (msg: Msg, state: State, env: E) => Update<State>, env: NoInfer<E>) =>
  (from: State, ...messages: readonly Msg[]) => {
    let [state, effects]: readonly [State, Effects] = [from, []];
    for (const message of messages) [state, effects] = update(message, state, env);
    // Request bodies and stored values are JSON inside JSON, so their escaped quotes are made readable.
    return {state, effects: JSON.stringify(effects).replaceAll('\\"', '"')};
  };
