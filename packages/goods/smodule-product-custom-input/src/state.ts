import type {Flags} from './ids';

export type State = Flags & {
  /** Number of packs in the cart when the bottom sheet was opened. */
  readonly cartPacks: number;
  /** As typed by the customer, with a decimal comma. */
  readonly quantity: string;
  readonly isQuantityChanged: boolean;
  /** The bottom sheet is about to close, so further presses are ignored. */
  readonly isLoading: boolean;
  readonly isAgeConfirmed: boolean;
  readonly isProductCardRedesignEnabled: boolean;
};
