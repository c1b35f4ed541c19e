import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {GoalResponse, PageGoals} from '@lmco/fmodule-goals';
import type {HttpAnswer} from '@lmco/smodule-http';

export const msgs = m.messages({
  handleResponse: m.payload<HttpAnswer<GoalResponse>>(),
  goalsChanged: m.payload<PageGoals>(),
  retry: m.payload('void'),
  /** The id of the variant to show, if the goal has several. */
  showVariant: m.payload<string>(),
  selectGoal: m.payload('void'),
  selectCompositeGoal: m.payload('void'),
  clickRulesUrl: m.payload('void'),
  toAllGoalsClicked: m.payload('void'),
  close: m.payload('void'),
  openDeeplink: m.payload<string>(),
  copyPromocodePress: m.payload<string>(),
});
export type Msg = MessageOf<typeof msgs>;
