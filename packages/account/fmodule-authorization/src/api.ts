import type {AnswerType, Effects, ModuleHandle, SpawnAnswer} from '@lmco/core-runtime';
import {authorization} from './ids';
import type {Msg} from './messages';
import {makeRefreshedStateAfterChangedScreenParams, makeSavingIdLogin, msgs} from './messages';
import type {AuthorizationParams, ProviderFields, State} from './state';

/** The sign-in's code may still be on its way. */
export const spawn = async (
  flags?: AuthorizationParams,
): Promise<{readonly instanceId: string; readonly store: ModuleHandle<State, Msg>}> => {
  const [instanceId, store] = await authorization.spawn(flags);
  return {instanceId, store};
};

export const publicAuthorizationApi = {
  /** A module that runs already takes over the new parameters. */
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
  /** Begins the sign-in with the owner group's bank. */
  login: () => authorization.send(makeSavingIdLogin()),
  // For the sign-ins over somebody else.
  showProvider: (fields: ProviderFields) => authorization.send(msgs.providerChanged(fields)),
  awaitPhone: () => authorization.send(msgs.phoneAwaited()),
};
