import type {BusinessLunch} from '../shared/records';

type CommonData = {
  readonly isCartServiceEnabled: boolean;
  /** Whether the shelf is visible. Only then the carousel moves by itself. */
  readonly isOnScreen: boolean;
};

export type State =
  | {
      readonly type: 'Init';
      readonly data: CommonData & {
        /** The request has failed. It is repeated when the customer scrolls to the shelf. */
        readonly hasFailed?: boolean;
      };
    }
  | {
      readonly type: 'Ready';
      readonly data: CommonData & {
        /** The combo that the customer sees now. */
        readonly visibleLunch: BusinessLunch | null;
        readonly businessLunches: readonly BusinessLunch[];
        readonly count: number;
      };
    };
