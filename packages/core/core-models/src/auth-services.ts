import type {Spawned} from '@lmco/core-runtime';
import type {ReadableAtom} from './atom';
import {convertSignalToAtom, derivedAtom} from './atom';

/**
 * Services for code that doesn't send messages: they wrap the modules that own the access token and the user
 * id. These modules are passed in because they are in a higher layer than this package.
 */

export type Session = {readonly accessToken: string};

export type AuthTokenOwner<State, Msg> = {
  readonly spawnModule: () => Spawned<State, Msg>;
  readonly selectAccessToken: (state: State) => string | null | undefined;
  readonly makeSetSession: (session: Session) => Msg;
  readonly makeLogoutMsg: () => Msg;
};

export type ZerpAuthService = {
  readonly getToken: () => string | null;
  readonly isAuthorized: () => boolean;
  readonly setSession: (session: Session) => Promise<void>;
  readonly logOut: () => Promise<void>;
  /** Subscribes to changes between signed in and signed out. Returns the function that unsubscribes. */
  readonly onAuthChange: (listener: (isAuthorized: boolean) => void) => () => void;
  readonly state: ReadableAtom<{readonly isAuthorized: boolean}>;
};

export const createZerpAuthService = <State, Msg>({
  spawnModule,
  selectAccessToken,
  makeSetSession,
  makeLogoutMsg,
}: AuthTokenOwner<State, Msg>): ZerpAuthService => {
  const [, handle] = spawnModule();
  const module = convertSignalToAtom(handle.state);
  const state = derivedAtom(module, (current, known: {readonly isAuthorized: boolean} | undefined) => {
    const isAuthorized = Boolean(selectAccessToken(current));
    return known?.isAuthorized === isAuthorized ? known : {isAuthorized};
  });
  const getToken = () => selectAccessToken(module.deref()) || null;
  return {
    getToken,
    isAuthorized: () => getToken() !== null,
    setSession: async session => handle.syncDispatch(makeSetSession(session)),
    logOut: async () => handle.syncDispatch(makeLogoutMsg()),
    onAuthChange: listener => state.subscribe(({isAuthorized}) => listener(isAuthorized)),
    state,
  };
};

export type UserIdOwner<State, Msg> = {
  readonly spawnUserIdModule: () => Spawned<State, Msg>;
  readonly getUserId: (state: State) => string | null;
  readonly makeSetUserIdMsg: (userId: string) => Msg;
};

export type ZerpUserIdService = {
  readonly getUserId: () => string | null;
  readonly setUserId: (userId: string) => void;
  readonly onUserIdChanged: (listener: (userId: string | null) => void) => () => void;
  readonly dispose: () => void;
};
