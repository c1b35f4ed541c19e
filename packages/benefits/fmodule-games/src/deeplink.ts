import {none} from '@lmco/core-runtime';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import type {LinkHandler} from '@lmco/smodule-root';
import {GAMES_SCREENS, LINK_KIND} from './ids';

export const handleDeeplinks: LinkHandler = {
  wakeUp: (env, {data: {deeplink}}) =>
    deeplink.pathFragments[0] === LINK_KIND && env.isAuthorized
      ? makeNavigateEffect({name: GAMES_SCREENS.GAME_SCREEN, params: {gameId: deeplink.query.id}})
      : none(),
};
