import './src/env';
import {regEffect, regModuleDefinition} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {createSecuredStorage} from '@lmco/core-storage';
import {ErrorMonitor} from '@lmco/smodule-monitoring';
import {beginClearing, finishClearing} from './src/token/clearing';
import {isOfThisInstallation, markInstallation} from './src/token/installation';
import {whenWritten, writeInTurn} from './src/token/keeping';
import {effects} from './src/token/messages';
import {moduleDefinition} from './src/token/module';
import {otherTabs} from './src/token/other-tabs';
import {AUTH_STORE} from './src/token/preconditions';
import {userIdModuleDefinition} from './src/user-id/module';

regModuleDefinition(moduleDefinition);
regModuleDefinition(userIdModuleDefinition);

// The storage reports its own failures.
const storage = createSecuredStorage(ErrorMonitor);
const StoredSession = z.object({accessToken: z.string()});

/** Without the keychain the customer is a guest: the start must go on. */
const readToken = async (): Promise<string | null> => {
  const stored = await storage.getLocalItem({key: AUTH_STORE}).catch(() => null);
  const accessToken = z.safeParse(StoredSession, stored).data?.accessToken ?? null;
  return accessToken && (await isOfThisInstallation()) ? accessToken : null;
};

const write = async (data: z.infer<typeof StoredSession> | null): Promise<void> => {
  if (data) await markInstallation();
  await storage.setLocalItem({key: AUTH_STORE, data});
  otherTabs.tell();
};

/** Else one tab could end the session that another begins at the same moment. */
const writeAlone = (work: () => Promise<void>): void => {
  writeInTurn(() => otherTabs.alone(work)).catch(() => {});
};

regEffect(effects.readToken, async ({data: {resultMsg}}, dispatch) => {
  const [accessToken] = await Promise.all([readToken(), finishClearing()]);
  dispatch({type: resultMsg, data: accessToken});
});

regEffect(effects.watchOtherTabs, ({data: {resultMsg}}, dispatch, addOnDispose) =>
  addOnDispose(
    otherTabs.listen(async () => {
      // Whoever signs in here at the same moment is read, not undone.
      await whenWritten().catch(() => {});
      dispatch({type: resultMsg, data: await readToken()});
    }),
  ),
);

regEffect(effects.storeToken, ({data: {accessToken}}) => {
  writeAlone(async () => {
    await finishClearing();
    await write({accessToken});
  });
});

regEffect(effects.removeToken, ({data: {accessToken}}) => {
  writeAlone(async () => {
    const stored = accessToken && (await readToken());
    // In another tab of the browser the customer has signed in anew.
    if (stored && stored !== accessToken) return;
    await beginClearing();
    await write(null);
  });
});
