import type {MessageOf, MissingTarget} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {Flags} from '../ids';
import type {GoalResponse, GoalsResponse} from '../server';
import type {Choice, GoalsEvent, Page, Subscription} from './state';

type WithVisit = {readonly visit: number};

export const msgs = m.messages({
  handleGoalsResponse: m.payload<HttpAnswer<GoalsResponse, Page & WithVisit>>(),
  fetchGoals: m.payload<Flags>(),
  /**
   * Something has happened that can change the progress, so every page that shows goals requests them again.
   */
  refreshGoals: m.payload('void'),
  selectVariant: m.payload<Choice & {readonly variantId: string}>(),
  selectCompositeGoal: m.payload<Pick<Choice, 'goalId'>>(),
  /** The customer has signed in or joined the bonus programme in order to select a goal. */
  goOnSelecting: m.payload<unknown>(),
  goalSelected: m.payload<HttpAnswer<GoalResponse, Choice & WithVisit>>(),
  /** The goal was requested after a lost response, to check whether it is selected. */
  choiceChecked: m.payload<HttpAnswer<GoalResponse, Choice & WithVisit>>(),
  subscribeToEvent: m.payload<Subscription>(),
  unsubscribeFromEvent: m.payload<{readonly event: GoalsEvent; readonly moduleId: string}>(),
  /** The runtime sends this when a subscriber no longer exists. */
  unsubscribeModule: m.payload<{readonly moduleId: string} | MissingTarget>(),
  hideGoal: m.payload<string>(),
  hiddenGoalsRead: m.payload<StoredText>(),
  followedGoalsRead: m.payload<StoredText>(),
  loyaltiesChanged: m.payload<unknown>(),
  /** No other window is opening by itself, so the sheet about completed goals may open. */
  popUpAllowed: m.payload<undefined>(),
  customerSignedOut: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
