import type {Id} from '@lmco/smodule-http';
import type {Flags, GoalNews} from '../ids';
import type {Goal} from '../server';

/** Where goals stand. The screen of all goals is one page, whoever leads to it. */
export type Page = {
  readonly source: string;
  readonly vertical?: string | undefined;
  readonly storeId?: Id | undefined;
};

export type PageGoals = Page & {readonly goals: readonly Goal[]};

/** "goalsLoaded" and "goalStatusChanged" bring `PageGoals`, "goalsFailed" the page, "hiddenGoalsChanged" ids. */
export type GoalsEvent = 'goalsLoaded' | 'goalsFailed' | 'goalStatusChanged' | 'hiddenGoalsChanged';

export type Subscription = {
  readonly event: GoalsEvent;
  readonly moduleId: string;
  readonly resultMsg: string;
  /** Hears only of this one. */
  readonly page?: Page | undefined;
};

/** What the customer takes: a goal by steps has no variants. */
export type Choice = {readonly goalId: string; readonly variantId?: string | undefined};

/** Ids of goals that are under way, and how many of their steps were done when the customer last heard of them. */
export type Followed = Readonly<Record<string, number>>;

export type State = {
  /** As the service gave them: what can be shown of them changes with the bonus programme. */
  readonly pages: readonly PageGoals[];
  readonly rulesUrl?: string | undefined;
  readonly hiddenGoalsIds: readonly string[];
  readonly subscriptions: readonly Subscription[];
  /** Waits until the customer has joined the bonus programme. */
  readonly postponed?: Choice | undefined;
  /** For these the service is being asked. */
  readonly choosing: readonly Choice[];
  /** Unknown until it is read from the device. */
  readonly followed?: Followed | undefined;
  readonly news?: GoalNews | undefined;
  /** Changes with each customer: an answer for the one before is for nobody. */
  readonly visit: number;
};

export const initialState: State = {
  pages: [],
  hiddenGoalsIds: [],
  subscriptions: [],
  choosing: [],
  visit: 0,
};

/** One goal doesn't wait for another. */
export const isChoosing = (choosing: State['choosing'] | undefined, goalId: string | undefined): boolean =>
  choosing?.some(choice => choice.goalId === goalId) ?? false;

export const ALL_GOALS = 'goals_screen';

export const pageOf = ({isScreen, source, vertical, storeId}: Flags): Page => ({
  source: isScreen ? ALL_GOALS : source,
  ...(vertical && {vertical}),
  ...(storeId !== null && storeId !== undefined && {storeId}),
});

const keyOf = ({source, vertical = '', storeId = ''}: Page): string => `${source} ${vertical} ${storeId}`;
export const isSamePage = (one: Page, other: Page): boolean => keyOf(one) === keyOf(other);

export const findGoal = ({pages}: State, goalId: string): Goal | undefined =>
  pages.flatMap(({goals}) => goals).find(({id}) => id === goalId);
