import type {AnswerType, Env} from '@lmco/core-runtime';
import {createReactionWithDeps, disposeReaction, waitUntil} from '@lmco/core-runtime';
import {delay} from '@lmco/core-utils';
import {optionsRepository} from './ids';
import {msgs} from './messages';
import type {Options, State} from './state';
import {EState, getOptions} from './state';

export const spawnOptionsRepository = optionsRepository.spawn;

export const getOptionsFromEnv = (env: Pick<Env, 'state'>): State | undefined => optionsRepository.read(env);

/**
 * Calls `callback` at once and whenever the id changes, with `null` while there is none. Returns the function
 * that stops this.
 */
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
  /** Notifies a module when any option changes, or only when `observedField` does. */
  subscribe: <const Name extends string>(
    subscriber:
      | Subscription<Name>
      | {readonly moduleId: string; readonly resultMsg: AnswerType<Options | null>},
  ) => optionsRepository.send(msgs.SUBSCRIBE(subscriber)),
  unsubscribe: (subscriberId: string) => optionsRepository.send(msgs.UNSUBSCRIBE(subscriberId)),
  /** Merges these options into the current ones. `null` clears them. */
  updateOptions: (options: Options | null) => optionsRepository.send(msgs.UPDATE_OPTIONS(options)),
};

/**
 * The flags and the first requests should have the anonymous id, but on a bad network the app opens without
 * it.
 */
const MAX_START_WAIT_MS = 3000;

export const makeSpawnOptionsRepository = () => ({
  id: optionsRepository.moduleId,
  run: (resolve: () => void, reject: (error: unknown) => void): void => {
    const [, handle] = spawnOptionsRepository();
    const known = waitUntil(handle, ({type, data}) => type === EState.READY || !data.isNetworkAvailable);
    Promise.race([known, delay(MAX_START_WAIT_MS)]).then(() => resolve(), reject);
  },
});
