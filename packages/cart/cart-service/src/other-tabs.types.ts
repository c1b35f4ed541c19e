/** Tells what another tab that is in sight beside this one has stored by a key. Phones have no tabs. */
export type WatchOtherTabs = (key: string, onChange: (text: string | null) => void) => () => void;
