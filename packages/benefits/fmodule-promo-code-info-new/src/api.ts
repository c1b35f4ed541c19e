import type {Effect} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';
import type {Flags} from './ids';
import {promoCodeInfo} from './ids';

export const publicPromoCodeInfoApiNew = {
  /** Shows what the code gives, as soon as that is known. */
  spawnModule: (flags: Flags): Effect => promoCodeInfo.start({flags}),
};

export const effects = e.effects(
  {SPAWN_ON_SCREEN_CHANGE: e.payload<{readonly flags: Flags; readonly initRouteKey: string | undefined}>()},
  'fmodule-promo-code-info-new',
);

export const EffectType = {SPAWN_ON_SCREEN_CHANGE: effects.SPAWN_ON_SCREEN_CHANGE.type} as const;

/** For links that lead to a page as well: the sheet opens above it. */
export const makeSpawnOnScreenChangeEffect = effects.SPAWN_ON_SCREEN_CHANGE;
