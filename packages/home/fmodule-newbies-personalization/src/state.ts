import type {Signal} from '@lmco/core-runtime';
import type {CategorySlug} from './categories';

type InitData = {
  /** `null` until known. */
  readonly isUserAuthorized: boolean | null;
  /** Time when the screen was shown, or `null` if it never was. */
  readonly viewedTimestamp: number | null;
  /** `true` until the server says otherwise, so that no customer is asked twice. */
  readonly hasUserSelectedCategoriesBefore: boolean;
};

export type SelectedCategories = Signal<readonly CategorySlug[]>;

export type InitState = {readonly type: 'INIT'; readonly data: InitData};
export type VisibleState = {
  readonly type: 'VISIBLE';
  readonly data: InitData & {
    /** In the order in which they were chosen. It is a signal, so that only the tiles re-render. */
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

/** Whether everything is known that decides if the customer will be asked. */
export const isDecided = (state: State): boolean =>
  state.type === 'HIDDEN' || selectCanOpenNewbiesPersonalization(state);
