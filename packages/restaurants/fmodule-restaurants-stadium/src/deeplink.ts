import {none} from '@lmco/core-runtime';
import type {LinkHandler} from '@lmco/smodule-root';
import {makeOpenPageEffect} from '@lmco/smodule-startup';
import {RESTAURANTS_STADIUM_LIST_SCREEN, STADIUM_LINK} from './ids';

/** Handles the link "restaurants_stadium", which can be printed on a seat. */
export const handleDeeplinks: LinkHandler = {
  wakeUp: (env, {data: {deeplink}}) =>
    deeplink.pathFragments[0] === STADIUM_LINK
      ? makeOpenPageEffect(env, {name: RESTAURANTS_STADIUM_LIST_SCREEN, params: {}})
      : none(),
};
