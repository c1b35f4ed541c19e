import {KEYCHAIN_MARK, withTabLock} from '@lmco/core-device';
import type {OtherTabs} from './other-tabs.types';

// Older browsers have no `BroadcastChannel`. There, a tab notices the change with the server's next response.
const channel = typeof BroadcastChannel === 'undefined' ? undefined : new BroadcastChannel('@lumeco/session');

export const otherTabs: OtherTabs = {
  notifyTokenChanged: () => channel?.postMessage(null),
  subscribe: onChange => {
    // When the very first session is stored, the message can arrive before `KEYCHAIN_MARK` is set. Until
    // then, the keychain isn't read, so this waits for the mark too.
    const onMark = ({key}: StorageEvent) => {
      if (key === KEYCHAIN_MARK) onChange();
    };
    channel?.addEventListener('message', onChange);
    window.addEventListener('storage', onMark);
    return () => {
      channel?.removeEventListener('message', onChange);
      window.removeEventListener('storage', onMark);
    };
  },
  runAlone: work => withTabLock('@lumeco/session', work),
};
