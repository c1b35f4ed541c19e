/*
 * Other modules start the sign-in and steer it through these functions. One spawns it directly and
 * returns its handle; the others build effects that do nothing until the runtime carries them out.
 * The messages go to the fixed instance id, so the caller needs no handle.
 */
import type {AnswerType, Effects, ModuleHandle, SpawnAnswer} from '@lmco/core-runtime';
import {getSupervisor, makeDispatchEffect, makeSpawnEffect} from '@lmco/core-runtime';
import {instanceModuleId, moduleId} from './ids';
import type {Msg} from './messages';
import {makeRefreshedStateAfterChangedScreenParams, makeSavingIdLogin, msgs} from './messages';
import type {AuthorizationParams, ProviderFields, State} from './state';

export const spawn = (
  flags?: AuthorizationParams,
): {readonly instanceId: string; readonly store: ModuleHandle<State, Msg>} => {
  const [instanceId, store] = getSupervisor().spawn(moduleId, flags);
  // The module is looked up by a string, so the cast holds only while that id belongs to a module
  // with this State and Msg.
  return {instanceId, store: store as ModuleHandle<State, Msg>};
};

export const publicAuthorizationApi = {
  /** A module that runs already takes over the new parameters. */
  spawn: ({
    resultMsg,
    flags,
  }: {
    readonly resultMsg: AnswerType<SpawnAnswer<undefined>>;
    /**
     * They go out twice, with the spawn and again in the message after it, which is how an
     * instance already running gets them.
     */
    readonly flags?: AuthorizationParams;
  }): Effects => [
    makeSpawnEffect({moduleId, flags, resultMsg, extra: undefined}),
    makeDispatchEffect(makeRefreshedStateAfterChangedScreenParams(flags), instanceModuleId),
  ],
  /** Begins the sign-in with the owner group's bank. */
  login: () => makeDispatchEffect(makeSavingIdLogin(), instanceModuleId),
  // For the sign-ins over somebody else.
  showProvider: (fields: ProviderFields) =>
    makeDispatchEffect(msgs.providerChanged(fields), instanceModuleId),
  awaitPhone: () => makeDispatchEffect(msgs.phoneAwaited(), instanceModuleId),
};
