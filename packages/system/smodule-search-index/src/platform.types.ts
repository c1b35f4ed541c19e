import type {SearchItem} from './items';

/** The phone's own search. */
export type SearchPlatform = {
  readonly register: (items: readonly SearchItem[]) => Promise<void>;
  readonly unregister: (ids: readonly string[]) => Promise<void>;
  /** Returns the id of the item that started the app, or `null`. */
  readonly getLaunchItem: () => string | null;
  readonly onOpen: (listener: (id: string) => void) => () => void;
};
