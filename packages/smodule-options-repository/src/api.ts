import type {AnswerType, Env, Spawned} from '@lmco/core-runtime';
import {
  createReactionWithDeps,
  disposeReaction,
  getSupervisor,
  makeDispatchEffect,
  waitUntil,
} from '@lmco/core-runtime';
import {delay} from '@lmco/core-utils';
import {instanceModuleId, moduleId} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {Options, State} from './state';
import {EState, getOptions} from './state';

export const spawnOptionsRepository = (): Spawned<State, Msg> =>
  getSupervisor().spawn(moduleId) as Spawned<State, Msg>;

export const getOptionsFromEnv = (env: Pick<Env, 'state'>): State | undefined =>
  env.state.get(instanceModuleId);

/** Calls back at once and whenever the id changes; null while there is none. Gives the function that ends this. */
export const subscribeAnonynousID = (callback: (anonymousId: string | null) => void): (() => void) => {
  const [, {state}] = spawnOptionsRepository();
  let last: string | null | undefined;
  const reaction = createReactionWithDeps(() => {
    const anonymousId = getOptions(state.get())?.anonymousId ?? null;
    if (anonymousId === last) return;
    last = anonymousId;
    callback(anonymousId);
  }, [state.id]);
  return () => disposeReaction(reaction);
};

type Subscription<Name extends string> = {
  readonly moduleId: string;
  readonly resultMsg: AnswerType<Name extends keyof Options ? Options[Name] | null : unknown>;
  readonly observedField: Name;
};

export const publicOptionsRepositoryApi = {
  /** Tells a module of changes: of the options, or of the one that it names. */
  subscribe: <const Name extends string>(
    subscriber:
      | Subscription<Name>
      | {readonly moduleId: string; readonly resultMsg: AnswerType<Options | null>},
  ) => makeDispatchEffect(msgs.SUBSCRIBE(subscriber), instanceModuleId),
  unsubscribe: (subscriberId: string) => makeDispatchEffect(msgs.UNSUBSCRIBE(subscriberId), instanceModuleId),
  /** Lays these options over the present ones; null clears them. */
  updateOptions: (options: Options | null) =>
    makeDispatchEffect(msgs.UPDATE_OPTIONS(options), instanceModuleId),
};

/** The flags and the first requests would like the anonymous id, but on a bad network the app opens without it. */
const START_WAIT_MS = 3000;

export const makeSpawnOptionsRepository = () => ({
  id: moduleId,
  run: (resolve: () => void, reject: (error: unknown) => void): void => {
    const [, handle] = spawnOptionsRepository();
    const known = waitUntil(handle, ({type, data}) => type === EState.READY || !data.isNetworkAvailable);
    Promise.race([known, delay(START_WAIT_MS)]).then(() => resolve(), reject);
  },
});
