import type {WatchBankReturns} from './returns.types';

/** The path to which a bank's page returns in a browser. */
export const RETURN_PATH = '/bank_return/';

/** Only pages of the app itself can use this channel. */
const CHANNEL_NAME = 'bank-return';

type TabMessage = {readonly path?: unknown; readonly isTaken?: boolean};

/** Older browsers don't support this. Then the app continues in the tab of the bank. */
const hasBroadcastChannel = typeof BroadcastChannel !== 'undefined';

export const watchBankReturns: WatchBankReturns = onReturn => {
  if (!hasBroadcastChannel) return () => {};
  const channel = new BroadcastChannel(CHANNEL_NAME);
  channel.onmessage = ({data}: MessageEvent<TabMessage>) => {
    const {path, isTaken} = data;
    if (!isTaken && typeof path === 'string' && onReturn(path)) channel.postMessage({path, isTaken: true});
  };
  return () => channel.close();
};

/** Notifies the other tabs of the app, and calls `onTaken` if one of them was waiting for this path. */
export const notifyBankReturn = (path: string, onTaken: () => void): void => {
  if (!hasBroadcastChannel) return;
  const channel = new BroadcastChannel(CHANNEL_NAME);
  channel.onmessage = ({data}: MessageEvent<TabMessage>) => {
    if (data.isTaken && data.path === path) onTaken();
  };
  channel.postMessage({path});
};
