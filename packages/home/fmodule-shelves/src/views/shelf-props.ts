import type {SharedValue} from '@lmco/core-animation/views';
import type {Shelf, UIType} from '@lmco/smodule-shelves';
import type {Store} from '@lmco/smodule-stores';

export type ShelfOf<Kind extends UIType> = Extract<Shelf, {readonly uiType: Kind}>;

/** What every shelf of the main page is given. */
export type ShelfProps<Shown extends Shelf = Shelf> = {
  readonly shelf: Shown;
  /** Those of its stores that are known, in their order. Empty on shelves of other things. */
  readonly stores: readonly Store[];
  /** The page counts a shelf as seen only once it has something to show. */
  readonly markAsVisible: () => void;
  /** The customer has seen so many of its stores. */
  readonly onSeen: (count: number) => void;
  /** How far the page is scrolled: for what opens only unseen. */
  readonly scrollY: SharedValue<number>;
  /** Of the module that brings its content, where the page starts one. None, `null`, where it may not be seen. */
  readonly instanceId?: string | null | undefined;
  readonly testID: string;
};
