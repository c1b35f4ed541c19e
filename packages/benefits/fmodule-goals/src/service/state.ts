import type {Id} from '@lmco/smodule-http';
import type {CompletedGoal, Flags} from '../ids';
import type {Goal} from '../server';

/** A place that shows goals. The screen of all goals is one page, no matter where it was opened from. */
export type Page = {
  readonly source: string;
  readonly vertical?: string | undefined;
  readonly storeId?: Id | undefined;
};

export type PageGoals = Page & {readonly goals: readonly Goal[]};

/**
 * "goalsLoaded" and "goalStatusChanged" carry `PageGoals`, "goalsFailed" the page, "hiddenGoalsChanged" ids.
 */
export type GoalsEvent = 'goalsLoaded' | 'goalsFailed' | 'goalStatusChanged' | 'hiddenGoalsChanged';

export type Subscription = {
  readonly event: GoalsEvent;
  readonly moduleId: string;
  readonly resultMsg: string;
  /** If set, the subscriber only receives events of this page. */
  readonly page?: Page | undefined;
};

/** What the customer selects. A goal with steps has no variants. */
export type Choice = {readonly goalId: string; readonly variantId?: string | undefined};

/**
 * Ids of goals in progress, with the number of completed steps that were already announced to the customer.
 */
export type KnownProgress = Readonly<Record<string, number>>;

export type State = {
  /** As the server sent them. Which of them can be shown depends on the bonus programme. */
  readonly pages: readonly PageGoals[];
  readonly rulesUrl?: string | undefined;
  readonly hiddenGoalsIds: readonly string[];
  readonly subscriptions: readonly Subscription[];
  /** The choice that waits until the customer has signed in or joined the bonus programme. */
  readonly postponedChoice?: Choice | undefined;
  /** The choices whose requests are running. */
  readonly pendingChoices: readonly Choice[];
  /** `undefined` until it is read from the device. */
  readonly knownProgress?: KnownProgress | undefined;
  readonly news?: CompletedGoal | undefined;
  /** Increases when the customer signs out, so that responses for the previous customer are ignored. */
  readonly visit: number;
};

export const initialState: State = {
  pages: [],
  hiddenGoalsIds: [],
  subscriptions: [],
  pendingChoices: [],
  visit: 0,
};

/** Whether this goal is being selected. Other goals can be selected at the same time. */
export const isBeingSelected = (
  pendingChoices: State['pendingChoices'] | undefined,
  goalId: string | undefined,
): boolean => pendingChoices?.some(choice => choice.goalId === goalId) ?? false;

export const ALL_GOALS = 'goals_screen';

export const getPage = ({isScreen, source, vertical, storeId}: Flags): Page => ({
  source: isScreen ? ALL_GOALS : source,
  ...(vertical && {vertical}),
  ...(storeId !== null && storeId !== undefined && {storeId}),
});

const getPageKey = ({source, vertical = '', storeId = ''}: Page): string =>
  `${source} ${vertical} ${storeId}`;
export const isSamePage = (one: Page, other: Page): boolean => getPageKey(one) === getPageKey(other);

export const findGoal = ({pages}: State, goalId: string): Goal | undefined =>
  pages.flatMap(({goals}) => goals).find(({id}) => id === goalId);
