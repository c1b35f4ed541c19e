import {lateModule, multiModule} from '@lmco/core-runtime';
import type {EGoalsSources} from '@lmco/smodule-analytics';
import type {Id} from '@lmco/smodule-http';
import type {Msg} from './messages';
import type {Msg as ServiceMsg} from './service/messages';
import type {State as ServiceState} from './service/state';
import type {State} from './state';

export const GOALS_SCREEN = 'GOALS_SCREEN';
/** The first path fragment of links to this screen. */
export const GOALS_LINK = 'goals';
/** The bottom sheet with one goal in full. Its code is in `fmodule-goal-modal`. */
export const GOAL_MODAL = 'GOAL_MODAL';

export type Flags = {
  readonly source: EGoalsSources;
  readonly vertical?: string | undefined;
  /** The store whose goals are requested. */
  readonly storeId?: Id | null | undefined;
  readonly isScreen?: boolean | undefined;
};

export type GoalModalFlags =
  | {readonly goalId: string; readonly source: EGoalsSources; readonly news?: undefined}
  /** The sheet opens by itself, because the customer has completed something. */
  | {readonly news: CompletedGoal};

/** A completed goal, or a completed step of one. */
export type CompletedGoal =
  | {readonly goalId: string; readonly childId?: undefined}
  | {readonly goalId: string; readonly childId: string};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [GOALS_SCREEN]: {readonly flags: Flags};
    readonly [GOAL_MODAL]: {readonly flags: GoalModalFlags};
  }
}

/** Holds the goals of every page, and selects a goal for the customer. */
export const goals = lateModule<ServiceMsg, ServiceState>('goals', 'smodule');
export const {id: instanceModuleId} = goals;

/** Each carousel of banners has its own instance, and so does the screen. */
export const goalsPage = multiModule<Msg, State, Flags>('fmodule-goals');
export const definitionId = goalsPage.moduleId;

/** Storage key of the goals that the customer has hidden from the carousels. */
export const HIDDEN_GOALS_KEY = 'fmodule-goals-hidden-goals-storage-key';
/** Storage key of the progress that was already announced to the customer. */
export const GOALS_PROGRESS_KEY = 'fmodule-goals-followed-goals-storage-key';
