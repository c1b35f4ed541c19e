import type {WatchOtherTabs} from './other-tabs.types';

export const watchOtherTabs: WatchOtherTabs = (key, onChange) => {
  const onStorage = (event: StorageEvent) => {
    // A tab that nobody sees looks again when it comes to the front.
    if (event.key === key && document.visibilityState === 'visible') onChange(event.newValue);
  };
  // Tests of the cart alone have no window.
  globalThis.addEventListener?.('storage', onStorage);
  return () => globalThis.removeEventListener?.('storage', onStorage);
};
