/*
 * Builds the effects that start, use and end the two outside ways to sign in. Both logins go to
 * fixed instance ids, so a screen has to run spawn before either of them, and dispose when it is
 * done.
 */
import type {Effects} from '@lmco/core-runtime';
import {makeDispatchEffect, makeDisposeModuleEffect, makeSpawnEffect} from '@lmco/core-runtime';
import * as apple from './apple-id/messages';
import type {LoginNotes} from './client/bank-page.types';
import * as saving from './saving-id/messages';

/** For the screens from which customers sign in: the ways that lead over somebody else. */
export const publicLoginProvidersApi = {
  spawn: (): Effects => [
    makeSpawnEffect({moduleId: saving.moduleId}),
    makeSpawnEffect({moduleId: apple.moduleId}),
  ],
  dispose: (): Effects => [
    makeDisposeModuleEffect(saving.instanceModuleId),
    makeDisposeModuleEffect(apple.instanceModuleId),
  ],
  // The notes travel unchanged inside the message that starts the login.
  loginByOlvaId: (notes: LoginNotes) =>
    makeDispatchEffect(saving.msgs.START_SAVING_ID_AUTH(notes), saving.instanceModuleId),
  loginByAppleId: (notes: LoginNotes) =>
    makeDispatchEffect(apple.msgs.START_APPLE_ID_AUTH(notes), apple.instanceModuleId),
};
