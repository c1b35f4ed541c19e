import './handlers';
import {none} from '@lmco/core-runtime';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import type {LinkHandler} from '@lmco/smodule-root';
import {STORY_READER} from './ids';
import {getNativeKit, makeShowStoryEffect} from './kit';

export const DEEPLINK_NAME = 'stories';

/** "stories?storyId=pirog" opens that story above any screen. */
export const handleDeeplinks: LinkHandler = {
  wakeUp: (_env, {data: {deeplink}}) => {
    const {storyId} = deeplink.query;
    if (deeplink.pathFragments[0] !== DEEPLINK_NAME || !storyId) return none();
    return getNativeKit()
      ? makeShowStoryEffect({storyId})
      : makeNavigateEffect({name: STORY_READER, params: {flags: {storyId, source: 'link'}}});
  },
};
