import type {Effect} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';
import type {Flags} from './ids';
import {promoCodeInfo} from './ids';

export const publicPromoCodeInfoApiNew = {
  /** Opens the bottom sheet with the details of the promo code once they have loaded. */
  spawnModule: (flags: Flags): Effect => promoCodeInfo.start({flags}),
};

export const effects = e.effects(
  {SPAWN_ON_SCREEN_CHANGE: e.payload<{readonly flags: Flags; readonly initRouteKey: string | undefined}>()},
  'fmodule-promo-code-info-new',
);

export const EffectType = {SPAWN_ON_SCREEN_CHANGE: effects.SPAWN_ON_SCREEN_CHANGE.type} as const;

/** For links that also open a screen: the bottom sheet opens above that screen. */
export const makeSpawnOnScreenChangeEffect = effects.SPAWN_ON_SCREEN_CHANGE;
