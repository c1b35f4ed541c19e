import type {Signal} from '@lmco/core-runtime';
import type {CategorySlug} from './categories';

type InitData = {
  /** Null until it is known. */
  readonly isUserAuthorized: boolean | null;
  /** When the screen was shown; null if it never was. */
  readonly viewedTimestamp: number | null;
  /** Taken for granted until the service says otherwise, so that nobody is asked twice. */
  readonly hasUserSelectedCategoriesBefore: boolean;
};

export type SelectedCategories = Signal<readonly CategorySlug[]>;

export type InitState = {readonly type: 'INIT'; readonly data: InitData};
export type VisibleState = {
  readonly type: 'VISIBLE';
  readonly data: InitData & {
    /** In the order in which they were chosen. Only the tiles follow it. */
    readonly selectedCategories: SelectedCategories;
    readonly isContinueButtonEnabled: Signal<boolean>;
    readonly maxCategoriesCount: number;
    readonly substate: 'selecting' | 'finished';
  };
};
export type HiddenState = {readonly type: 'HIDDEN'};
export type State = InitState | VisibleState | HiddenState;

export type WithData = InitState | VisibleState;

export const isVisible = (state: State): state is VisibleState => state.type === 'VISIBLE';

export const selectCanOpenNewbiesPersonalization = (state: State): boolean =>
  isVisible(state) && !state.data.hasUserSelectedCategoriesBefore && state.data.isUserAuthorized === true;

/** Everything is known by which it is decided whether the customer is asked. */
export const isSettled = (state: State): boolean =>
  state.type === 'HIDDEN' || selectCanOpenNewbiesPersonalization(state);
