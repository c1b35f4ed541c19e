import {loadModule, makeDisposeModuleEffect} from '@lmco/core-runtime';
import type {LoginProviders} from '@lmco/fmodule-authorization';
import {msgs as appleMsgs, appleSignIn} from './apple-id/messages';
import {msgs as bankMsgs, bankSignIn} from './saving-id/messages';

export const loginProviders: LoginProviders = {
  // Loads the modules together with the bank's client, which knows what it supports.
  load: () => loadModule(bankSignIn.moduleId),
  spawn: () => [bankSignIn.start(), appleSignIn.start()],
  dispose: () => [makeDisposeModuleEffect(bankSignIn.id), makeDisposeModuleEffect(appleSignIn.id)],
  loginByOlvaId: notes => bankSignIn.send(bankMsgs.START_SAVING_ID_AUTH(notes)),
  loginByAppleId: notes => appleSignIn.send(appleMsgs.START_APPLE_ID_AUTH(notes)),
};
