import type {WatchReturns} from './returns.types';

/** Where a bank's page leads back to in a browser. */
export const RETURN_PATH = '/bank_return/';

/** Only pages of the app itself hear and speak here. */
const CHANNEL = 'bank-return';

type Word = {readonly path?: unknown; readonly isTaken?: boolean};

export const watchReturns: WatchReturns = onReturn => {
  const channel = new BroadcastChannel(CHANNEL);
  channel.onmessage = ({data}: MessageEvent<Word>) => {
    const {path, isTaken} = data;
    if (!isTaken && typeof path === 'string' && onReturn(path)) channel.postMessage({path, isTaken: true});
  };
  return () => channel.close();
};

/** Asks the app's other tabs, and calls back if one of them was waiting for this path. */
export const tellReturn = (path: string, onTaken: () => void): void => {
  const channel = new BroadcastChannel(CHANNEL);
  channel.onmessage = ({data}: MessageEvent<Word>) => {
    if (data.isTaken && data.path === path) onTaken();
  };
  channel.postMessage({path});
};
