import type {Flags} from './ids';

export type State = Flags & {
  /** Those of the product when the sheet opened. */
  readonly cartPacks: number;
  /** As it is typed, with a decimal comma. */
  readonly quantity: string;
  readonly isQuantityChanged: boolean;
  /** The sheet is about to close: whatever is pressed now counts no more. */
  readonly isLoading: boolean;
  readonly isAgeConfirmed: boolean;
  readonly isProductCardRedesignEnabled: boolean;
};
