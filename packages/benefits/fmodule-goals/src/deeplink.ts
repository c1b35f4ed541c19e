import {none} from '@lmco/core-runtime';
import {EGoalsSources} from '@lmco/smodule-analytics';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import type {LinkHandler} from '@lmco/smodule-root';
import {GOALS_LINK, GOALS_SCREEN} from './ids';

export const handleDeeplinks: LinkHandler = {
  wakeUp: (_env, {data: {deeplink}}) =>
    deeplink.pathFragments[0] === GOALS_LINK
      ? makeNavigateEffect({
          name: GOALS_SCREEN,
          params: {flags: {source: EGoalsSources.Deeplink, isScreen: true}},
        })
      : none(),
};
