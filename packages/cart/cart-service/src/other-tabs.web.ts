import type {WatchOtherTabs} from './other-tabs.types';

export const watchOtherTabs: WatchOtherTabs = (key, onChange) => {
  const onStorage = (event: StorageEvent) => {
    // A hidden tab reloads the cart anyway when it becomes visible.
    if (event.key === key && document.visibilityState === 'visible') onChange(event.newValue);
  };
  // There is no window in tests of the cart alone.
  globalThis.addEventListener?.('storage', onStorage);
  return () => globalThis.removeEventListener?.('storage', onStorage);
};
