/*
 * Registers the token and user id modules and gives the token module its way to secured storage.
 * Reading always ends in an answer, either the stored token or null, and writing answers nothing.
 */
import {regEffect, regModuleDefinition} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {createSecuredStorage} from '@lmco/core-storage';
import {ErrorMonitor} from '@lmco/smodule-monitoring';
import {writeInTurn} from './src/token/keeping';
import {effects} from './src/token/messages';
import {moduleDefinition} from './src/token/module';
import {AUTH_STORE} from './src/token/preconditions';
import {userIdModuleDefinition} from './src/user-id/module';

regModuleDefinition(moduleDefinition);
regModuleDefinition(userIdModuleDefinition);

// The storage reports its own failures.
const storage = createSecuredStorage(ErrorMonitor);
const StoredSession = z.object({accessToken: z.string()});

regEffect(effects.readToken, async ({data: {resultMsg}}, dispatch) => {
  // Without the keychain the customer is a guest: the start must go on.
  const stored = await storage.getLocalItem({key: AUTH_STORE}).catch(() => null);
  // A missing item, a failed read and a stored value of another shape, such as {accessToken: 5},
  // all come out as null.
  dispatch({type: resultMsg, data: z.safeParse(StoredSession, stored).data?.accessToken ?? null});
});

regEffect(effects.storeToken, ({data: {accessToken}}) => {
  const data = accessToken ? {accessToken} : null;
  // The promise isn't returned, so the effect doesn't wait for the write, and the catch keeps a
  // failure from surfacing as an unhandled rejection.
  writeInTurn(() => storage.setLocalItem({key: AUTH_STORE, data})).catch(() => {});
});
