import {alone, KEYCHAIN_MARK} from '@lmco/core-device';
import type {OtherTabs} from './other-tabs.types';

// Older browsers have none: there a tab learns of it when the service next answers.
const channel = typeof BroadcastChannel === 'undefined' ? undefined : new BroadcastChannel('@lumeco/session');

export const otherTabs: OtherTabs = {
  tell: () => channel?.postMessage(null),
  listen: onChange => {
    // The message of the first session of all can be faster than the mark by which its keychain is found.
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
  alone: work => alone('@lumeco/session', work),
};
