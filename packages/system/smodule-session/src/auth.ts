import type {Session, ZerpAuthService} from '@lmco/core-models';
import {createZerpAuthService as createServiceOver} from '@lmco/core-models';
import type {Observable} from '@lmco/core-utils';
import {
  makeLogoutMsg,
  makeSetSession,
  selectAccessToken,
  spawnModule,
  whenSessionStored,
} from '@lmco/smodule-auth';
import type {BaseApiClient} from '@lmco/smodule-http';
import {apiClient} from '@lmco/smodule-http';
import {subscribeIsInternetReachable} from '@lmco/smodule-net-info';
import type {LeftSessions} from './left-sessions';
import {createLeftSessions} from './left-sessions';
import {createInvalidateCurrentSession} from './server';

/**
 * The module with the token as a plain object. Its commands resolve when the device has stored the change.
 */
export const createZerpAuthService = (): ZerpAuthService => {
  const service = createServiceOver({spawnModule, selectAccessToken, makeSetSession, makeLogoutMsg});
  return {
    ...service,
    setSession: async session => {
      await service.setSession(session);
      await whenSessionStored();
    },
    logOut: async () => {
      await service.logOut();
      await whenSessionStored();
    },
  };
};

/** The `Auth` dependency of the older services. */
export type Auth = {
  readonly getToken: () => string | null;
  readonly setSession: (session: Session) => Promise<void>;
  readonly isAuthorized: () => boolean;
  /** Ends the session of this token on the device and on the server. */
  readonly signOut: (accessToken?: string) => Promise<void>;
  readonly observe: () => Observable<{readonly isAuthorized: boolean}>;
  readonly onAuthChange: ZerpAuthService['onAuthChange'];
};

export const createAuth = ({
  apiClient: client,
  authService,
  leftSessions,
}: {
  readonly apiClient: Pick<BaseApiClient, 'delete'>;
  readonly authService: ZerpAuthService;
  readonly leftSessions?: LeftSessions;
}): Auth => {
  const invalidate = createInvalidateCurrentSession(client);
  const {getToken, setSession, onAuthChange, state} = authService;
  return {
    getToken,
    setSession,
    isAuthorized: () => Boolean(getToken()),
    signOut: async accessToken => {
      const ending = invalidate(accessToken);
      if (accessToken) leftSessions?.storeUntilEnded(accessToken, ending);
      await ending;
      const currentToken = getToken();
      // Another customer may have signed in before the server responded.
      if (!accessToken || !currentToken || currentToken === accessToken) await authService.logOut();
    },
    observe: state.asObservable,
    onAuthChange,
  };
};

const leftSessions = createLeftSessions();

/**
 * Ends sessions on the server that were left while it couldn't be reached, as soon as the connection is back.
 */
export const watchLeftSessions = (): (() => void) =>
  subscribeIsInternetReachable(isReachable => {
    if (isReachable) leftSessions.end(createInvalidateCurrentSession(apiClient));
  });

let shared: Auth | undefined;

/** Returns the instance of the running app. */
export const getAuth = (): Auth => {
  shared ??= createAuth({apiClient, authService: createZerpAuthService(), leftSessions});
  return shared;
};
