import type {BusinessLunch} from '../shared/records';

type Shown = {
  readonly isCartServiceEnabled: boolean;
  /** Then the carousel goes on by itself. */
  readonly isOnScreen: boolean;
};

export type State =
  | {readonly type: 'Init'; readonly data: Shown}
  | {
      readonly type: 'Ready';
      readonly data: Shown & {
        /** The one that the customer sees now. */
        readonly visibleLunch: BusinessLunch | null;
        readonly businessLunches: readonly BusinessLunch[];
        readonly count: number;
      };
    };
