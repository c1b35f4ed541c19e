import type {BusinessLunch} from '../shared/records';

type Shown = {
  readonly isCartServiceEnabled: boolean;
  /** Then the carousel goes on by itself. */
  readonly isOnScreen: boolean;
};

export type State =
  | {
      readonly type: 'Init';
      readonly data: Shown & {
        /** Nobody could be asked: that can wait until the customer comes to the shelf. */
        readonly hasFailed?: boolean;
      };
    }
  | {
      readonly type: 'Ready';
      readonly data: Shown & {
        /** The one that the customer sees now. */
        readonly visibleLunch: BusinessLunch | null;
        readonly businessLunches: readonly BusinessLunch[];
        readonly count: number;
      };
    };
