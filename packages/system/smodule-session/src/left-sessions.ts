import * as z from '@lmco/core-schema';
import {createSecuredStorage} from '@lmco/core-storage';
import {delay, makeTasksQueue, noop} from '@lmco/core-utils';
import {whenSessionStored} from '@lmco/smodule-auth';
import {ErrorMonitor} from '@lmco/smodule-monitoring';

/**
 * Sessions that the customer has left, but that the server still has to end, because the device was offline.
 */
export type LeftSessions = {
  /** Stores a session that is being ended, in case the request fails. */
  readonly storeUntilEnded: (accessToken: string, ending: Promise<void>) => Promise<void>;
  /** Ends all stored sessions. Those that the server can't be told about stay stored. */
  readonly end: (invalidate: (accessToken: string) => Promise<void>) => void;
};

const key = 'LeftSessions';
const Tokens = z.array(z.string());

/** If the server responds within this time, nothing has to be stored. */
const MAX_UNSTORED_MS = 1000;

export const createLeftSessions = (): LeftSessions => {
  // The storage reports its own errors.
  const {getLocalItem, setLocalItem} = createSecuredStorage(ErrorMonitor);
  const queue = makeTasksQueue();
  const read = async () => z.safeParse(Tokens, await getLocalItem({key})).data ?? [];
  const write = (tokens: readonly string[]) => setLocalItem({key, data: tokens.length > 0 ? tokens : null});
  const without = async (accessToken: string) => (await read()).filter(token => token !== accessToken);

  return {
    storeUntilEnded: async (accessToken, ending) => {
      const hasEnded = ending.then(
        () => true,
        () => false,
      );
      if (await Promise.race([hasEnded, delay(MAX_UNSTORED_MS).then(() => false)])) return;
      queue.addToQueue(async () => {
        // Signing out on the device is stored first, because the app may be closed at any moment.
        await whenSessionStored().catch(noop);
        await write([...(await without(accessToken)), accessToken]);
      });
      if (await hasEnded) queue.addToQueue(async () => write(await without(accessToken)));
    },

    end: invalidate =>
      queue.addToQueue(async () => {
        const tokens = await read();
        if (tokens.length === 0) return;
        const ends = await Promise.allSettled(tokens.map(invalidate));
        await write(tokens.filter((_, index) => ends[index]?.status === 'rejected'));
      }),
  };
};
