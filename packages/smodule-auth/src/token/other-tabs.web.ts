import type {OtherTabs} from './other-tabs.types';

// Older browsers have none: there a tab learns of it when the service next answers.
const channel = typeof BroadcastChannel === 'undefined' ? undefined : new BroadcastChannel('@lumeco/session');

export const otherTabs: OtherTabs = {
  tell: () => channel?.postMessage(null),
  listen: onChange => {
    channel?.addEventListener('message', onChange);
    return () => channel?.removeEventListener('message', onChange);
  },
};
