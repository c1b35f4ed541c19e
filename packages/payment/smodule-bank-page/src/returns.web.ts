import type {WatchReturns} from './returns.types';

/** Where a bank's page leads back to in a browser. */
export const RETURN_PATH = '/bank_return/';

/** Only pages of the app itself hear and speak here. */
const CHANNEL = 'bank-return';

type Word = {readonly path?: unknown; readonly isTaken?: boolean};

/** Older browsers have none: the tab that was led back then goes on by itself. */
const canSpeak = typeof BroadcastChannel !== 'undefined';

export const watchReturns: WatchReturns = onReturn => {
  if (!canSpeak) return () => {};
  const channel = new BroadcastChannel(CHANNEL);
  channel.onmessage = ({data}: MessageEvent<Word>) => {
    const {path, isTaken} = data;
    if (!isTaken && typeof path === 'string' && onReturn(path)) channel.postMessage({path, isTaken: true});
  };
  return () => channel.close();
};

/** Asks the app's other tabs, and calls back if one of them was waiting for this path. */
export const tellReturn = (path: string, onTaken: () => void): void => {
  if (!canSpeak) return;
  const channel = new BroadcastChannel(CHANNEL);
  channel.onmessage = ({data}: MessageEvent<Word>) => {
    if (data.isTaken && data.path === path) onTaken();
  };
  channel.postMessage({path});
};
