import {getAuth} from '@lmco/smodule-session';

/** In its own file, because the first screen doesn't need the services of the session. */
export const endSession = (accessToken?: string): Promise<void> => getAuth().signOut(accessToken);
