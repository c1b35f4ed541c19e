import {none} from '@lmco/core-runtime';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import {PICKUP_POINT_STORES_SCREEN} from '@lmco/smodule-pickup-points';
import type {LinkHandler} from '@lmco/smodule-root';
import {LINK_KIND} from './ids';

export const deeplinkHandler: LinkHandler = {
  wakeUp: (_env, {data: {deeplink}}) =>
    deeplink.pathFragments[0] === LINK_KIND
      ? makeNavigateEffect({name: PICKUP_POINT_STORES_SCREEN, params: {}})
      : none(),
};
