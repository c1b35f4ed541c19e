import type {BusinessLunch} from '../shared/records';

type Shown = {
  readonly isCartServiceEnabled: boolean;
  /** Whether the shelf is visible. Only then the carousel moves by itself. */
  readonly isOnScreen: boolean;
};

export type State =
  | {
      readonly type: 'Init';
      readonly data: Shown & {
        /** The request has failed. It is repeated when the customer scrolls to the shelf. */
        readonly hasFailed?: boolean;
      };
    }
  | {
      readonly type: 'Ready';
      readonly data: Shown & {
        /** The combo that the customer sees now. */
        readonly visibleLunch: BusinessLunch | null;
        readonly businessLunches: readonly BusinessLunch[];
        readonly count: number;
      };
    };
