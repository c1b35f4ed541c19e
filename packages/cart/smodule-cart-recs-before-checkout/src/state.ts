import type {OfferQuestion, OfferSubject} from './messages';

export type State = {
  /** What recommendations were asked for last. */
  readonly subject?: OfferSubject | undefined;
  /** Their list, once it runs. */
  readonly listId?: string | undefined;
  /** How many of its goods aren't in the cart yet; unknown until they have come, or failed to. */
  readonly loadedCount?: number | undefined;
  /** The cart waits for the answer. */
  readonly question?: OfferQuestion | undefined;
  readonly isSheetBrought: boolean;
  readonly isOpen: boolean;
  /** Something was changed in the sheet; */
  readonly hasChanged: boolean;
  /** and some of its goods are in the cart now. */
  readonly isAnyAdded: boolean;
  /** Stores' parts of the cart for which there was an offer, here or on the cart's shelf: nobody is asked twice. */
  readonly offered: readonly string[];
};

export const initialState: State = {
  isSheetBrought: false,
  isOpen: false,
  hasChanged: false,
  isAnyAdded: false,
  offered: [],
};
