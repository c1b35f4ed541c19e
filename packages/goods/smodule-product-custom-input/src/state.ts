import type {Flags} from './ids';

export type State = Flags & {
  /** As it is typed, with a decimal comma. */
  readonly quantity: string;
  readonly isQuantityChanged: boolean;
  /** The sheet is about to close: whatever is pressed now counts no more. */
  readonly isLoading: boolean;
  readonly isAgeConfirmed: boolean;
  readonly isProductCardRedesignEnabled: boolean;
};
