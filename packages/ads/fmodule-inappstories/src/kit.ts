import {NativePackagesPlatform} from '@lmco/core-device';
import {e} from '@lmco/core-runtime';
import type {UserInfoState} from '@lmco/smodule-user-info';

// A build can include a native kit with its own stories. Without it there are only the stories of our server,
// and the effects below do nothing.

export const getNativeKit = () => NativePackagesPlatform.inAppStoriesModule?.module;

const effects = e.effects(
  {INIT: e.payload<{readonly userState: UserInfoState | undefined; readonly tags: readonly string[]}>()},
  'fmodule-inappstories',
);
/** Passes the customer and the story tags to the native kit. */
export const makeInitEffect = effects.INIT;

export const makeShowStoryEffect = e.effects(
  {SHOW_STORY: e.payload<{readonly storyId: string}>()},
  '@effects-inappstory',
).SHOW_STORY;
