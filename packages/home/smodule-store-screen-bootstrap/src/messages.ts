import type {MessageOf, SpawnAnswer} from '@lmco/core-runtime';
import {m, singleModule} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import type {SpawnResultRequest, StateType} from './state';
import type {SpawnExtra, SubmoduleName} from './submodules';

type Spawned = SpawnAnswer<SpawnExtra>;

export const msgs = m.messages({
  BOOTSTRAP_FOR_ADDRESS: m.payload<{readonly address: ShipAddress}>(),
  GET_MODULE_SPAWN_RESULT: m.payload<SpawnResultRequest>(),
  DISPOSE_OLD_SUBMODULES: m.payload<{readonly instanceIds: readonly string[]}>(),
  HERO_BANNER_SPAWNED: m.payload<Spawned>(),
  WIDGETS_SPAWNED: m.payload<Spawned>(),
  COMBO_LUNCH_SPAWNED: m.payload<Spawned>(),
  RESTAURANTS_SPAWNED: m.payload<Spawned>(),
});
export type MsgType = MessageOf<typeof msgs>;

/** The message that reports the start of each part. */
export const SPAWN_ANSWERS = {
  heroBanner: msgs.HERO_BANNER_SPAWNED,
  widgets: msgs.WIDGETS_SPAWNED,
  comboLunch: msgs.COMBO_LUNCH_SPAWNED,
  restaurants: msgs.RESTAURANTS_SPAWNED,
} as const satisfies Record<SubmoduleName, unknown>;

export const bootstrap = singleModule<MsgType, StateType>('smodule-store-screen-bootstrap', 'smodule');
