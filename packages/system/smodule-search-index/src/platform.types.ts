import type {SearchItem} from './items';

/** The search of the phone. */
export type SearchPlatform = {
  readonly register: (items: readonly SearchItem[]) => Promise<void>;
  readonly unregister: (ids: readonly string[]) => Promise<void>;
  /** The item through which the app was started, if it was one. */
  readonly getLaunchItem: () => string | null;
  readonly onOpen: (listener: (id: string) => void) => () => void;
};
