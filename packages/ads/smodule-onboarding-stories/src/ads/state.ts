import type {MessageOf, SpawnAnswer} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {AdsLoaded} from '@lmco/fmodule-ads';
import type {ShownSlides} from '../shown';

type CommonData = {readonly shown: ShownSlides; readonly appOpenedAt: number};

export type AdsState =
  | {readonly type: 'LOADING' | 'EMPTY'; readonly data: CommonData}
  | {
      readonly type: 'READY';
      readonly data: CommonData & {
        /** The placement that contains the slides. */
        readonly instanceID: string;
        readonly isViewed: boolean;
      };
    };

export const msgs = m.messages({
  shownSlidesRead: m.payload<StoredText>(),
  adsModuleSpawned: m.payload<SpawnAnswer<undefined>>(),
  /** The placement has loaded its slides, or there are none. */
  adsModuleUpdated: m.payload<AdsLoaded>(),
  slidesPreloaded: m.payload('void'),
  popUpAllowed: m.payload('void'),
  popUpTimedOut: m.payload('void'),
  screenViewed: m.payload('void'),
});
export type AdsMsg = MessageOf<typeof msgs>;
