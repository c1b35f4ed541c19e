import {lateModule, multiModule} from '@lmco/core-runtime';
import type {EGoalsSources} from '@lmco/smodule-analytics';
import type {Id} from '@lmco/smodule-http';
import type {Msg} from './messages';
import type {Msg as ServiceMsg} from './service/messages';
import type {State as ServiceState} from './service/state';
import type {State} from './state';

export const GOALS_SCREEN = 'GOALS_SCREEN';
/** The first fragment of links to it. */
export const GOALS_LINK = 'goals';
/** One goal in full. Its sheet is a feature of its own, `fmodule-goal-modal`. */
export const GOAL_MODAL = 'GOAL_MODAL';

export type Flags = {
  readonly source: EGoalsSources;
  readonly vertical?: string | undefined;
  /** The store whose goals are asked for. */
  readonly storeId?: Id | null | undefined;
  readonly isScreen?: boolean | undefined;
};

export type GoalModalFlags =
  | {readonly goalId: string; readonly source: EGoalsSources; readonly news?: undefined}
  /** Opens by itself, since the customer has reached something. */
  | {readonly news: GoalNews};

/** A whole goal is reached, or a step of one. */
export type GoalNews =
  | {readonly goalId: string; readonly childId?: undefined}
  | {readonly goalId: string; readonly childId: string};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [GOALS_SCREEN]: {readonly flags: Flags};
    readonly [GOAL_MODAL]: {readonly flags: GoalModalFlags};
  }
}

/** Knows the goals of every page, and takes one for the customer. */
export const goals = lateModule<ServiceMsg, ServiceState>('goals', 'smodule');
export const {id: instanceModuleId} = goals;

/** Each row of banners and the screen have an instance of their own. */
export const goalsPage = multiModule<Msg, State, Flags>('fmodule-goals');
export const definitionId = goalsPage.moduleId;

/** Under which the device keeps the goals that the customer doesn't want to see in rows of banners. */
export const HIDDEN_GOALS_KEY = 'fmodule-goals-hidden-goals-storage-key';
/** How far the customer's goals had come when the app last told of them. */
export const FOLLOWED_GOALS_KEY = 'fmodule-goals-followed-goals-storage-key';
