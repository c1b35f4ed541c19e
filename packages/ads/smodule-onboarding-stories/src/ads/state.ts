import type {MessageOf, SpawnAnswer} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {AdsLoaded} from '@lmco/fmodule-ads';
import type {Shown} from '../shown';

type Common = {readonly shown: Shown; readonly openedAt: number};

export type AdsState =
  | {readonly type: 'LOADING' | 'EMPTY'; readonly data: Common}
  | {
      readonly type: 'READY';
      readonly data: Common & {
        /** The placement that contains the slides. */
        readonly instanceID: string;
        readonly isViewed: boolean;
      };
    };

export const msgs = m.messages({
  shownRead: m.payload<StoredText>(),
  adsModuleSpawned: m.payload<SpawnAnswer<undefined>>(),
  /** The placement has loaded its slides, or there are none. */
  adsModuleUpdated: m.payload<AdsLoaded>(),
  slidesPreloaded: m.payload('void'),
  popUpAllowed: m.payload('void'),
  popUpTimedOut: m.payload('void'),
  screenViewed: m.payload('void'),
});
export type AdsMsg = MessageOf<typeof msgs>;
