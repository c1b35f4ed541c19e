import {none} from '@lmco/core-runtime';
import type {LinkHandler} from '@lmco/smodule-root';
import {makeOpenPageEffect} from '@lmco/smodule-startup';
import {RESTAURANTS_SELECTION_SCREEN, SELECTION_LINK} from './ids';

/** Handles links like "restaurants_selection/<id>". */
export const handleDeeplinks: LinkHandler = {
  wakeUp: (env, {data: {deeplink}}) => {
    const [kind, id] = deeplink.pathFragments;
    return kind === SELECTION_LINK && id
      ? makeOpenPageEffect(env, {
          name: RESTAURANTS_SELECTION_SCREEN,
          params: {flags: {restaurantsSelection: {id}, isDeepLink: true}},
        })
      : none();
  },
};
