/**
 * Calls `onChange` when another browser tab has stored something under the key, if this tab is visible.
 * Phones have no tabs.
 */
export type WatchOtherTabs = (key: string, onChange: (text: string | null) => void) => () => void;
