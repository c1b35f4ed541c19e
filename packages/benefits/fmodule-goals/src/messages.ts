import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {Goal} from './server';
import type {PageGoals} from './service/state';

export const msgs = m.messages({
  createHandleAuthStatusChange: m.payload<boolean>(),
  handleGoalStatusChanged: m.payload<PageGoals>(),
  handleGoalsLoaded: m.payload<PageGoals>(),
  handleGoalsFailed: m.payload<unknown>(),
  selectVariantClick: m.payload<Goal>(),
  refetch: m.payload('void'),
  navigateToAllGoals: m.payload('void'),
  rulesClick: m.payload('void'),
  goalsViewed: m.payload('void'),
  goBack: m.payload('void'),
  bannerViewed: m.payload<Goal>(),
  bannerPressed: m.payload<Goal>(),
  hideGoal: m.payload<Goal>(),
  hiddenGoalsLoaded: m.payload<readonly string[]>(),
});
export type Msg = MessageOf<typeof msgs>;
