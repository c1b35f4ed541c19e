import type {AnswerType, Effects, SpawnAnswer} from '@lmco/core-runtime';
import {adsSheet, type SheetFlags} from './ids';
import {msgs} from './messages';

/** For screens that keep the bottom sheet in their own state. They must also stop it. */
export const publicAdsBottomSheetApi = {
  spawnModule: <Extra>(flags: SheetFlags, resultMsg: AnswerType<SpawnAnswer<Extra>>, extra: Extra): Effects =>
    adsSheet.start({flags, resultMsg, extra}),
  /** Opens the bottom sheet when no other pop-up is open. */
  openBottomSheet: (instanceId: string): Effects => adsSheet.send(msgs.open(), instanceId),
  triggerClicked: (instanceId: string): Effects => adsSheet.send(msgs.triggerClicked(), instanceId),
  triggerViewed: (instanceId: string): Effects => adsSheet.send(msgs.triggerViewed(), instanceId),
};
