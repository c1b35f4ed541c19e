import type {AnswerType, Effects, ModuleHandle, SpawnAnswer} from '@lmco/core-runtime';
import {authorization} from './ids';
import type {Msg} from './messages';
import {makeRefreshedStateAfterChangedScreenParams, makeSavingIdLogin, msgs} from './messages';
import type {AuthorizationParams, ProviderFields, State} from './state';

/** Starts the sign-in module. Its code may still have to load. */
export const spawn = async (
  flags?: AuthorizationParams,
): Promise<{readonly instanceId: string; readonly store: ModuleHandle<State, Msg>}> => {
  const [instanceId, store] = await authorization.spawn(flags);
  return {instanceId, store};
};

export const publicAuthorizationApi = {
  /** Starts the sign-in module. If it already runs, it takes the new parameters. */
  spawn: ({
    resultMsg,
    flags,
  }: {
    readonly resultMsg: AnswerType<SpawnAnswer<undefined>>;
    readonly flags?: AuthorizationParams;
  }): Effects => [
    authorization.start({flags, resultMsg, extra: undefined}),
    authorization.send(makeRefreshedStateAfterChangedScreenParams(flags)),
  ],
  /** Starts the sign-in with the bank's id. */
  login: () => authorization.send(makeSavingIdLogin()),
  // For other sign-in providers, such as the bank or Apple.
  showProvider: (fields: ProviderFields) => authorization.send(msgs.providerChanged(fields)),
  awaitPhone: () => authorization.send(msgs.phoneAwaited()),
};
