import {regModuleLoader} from '@lmco/core-runtime';
import {regProfileSection} from '@lmco/fmodule-profile';
import {registerScreens, whiteScreenOptions} from '@lmco/smodule-navigation';
import {publicRootApi, regLinkLoader} from '@lmco/smodule-root';
import {GAMES_SCREENS, game, LINK_KIND} from './src/ids';
import {selectGamesDeeplinkFromEnv} from './src/settings';

regModuleLoader(game.moduleId, () => import('./src/module'));
regLinkLoader([LINK_KIND], async () => (await import('./src/deeplink')).handleDeeplinks);

registerScreens('RootStack', {
  name: GAMES_SCREENS.GAME_SCREEN,
  // With an address, a browser reload opens the game at once. A link would only be followed after startup.
  address: {
    path: LINK_KIND,
    read: ({id, ...more}) => (id && Object.keys(more).length === 0 ? {gameId: id} : undefined),
    write: ({gameId}) => ({id: gameId}),
  },
  options: whiteScreenOptions,
  load: async () => {
    const {GameScreen, t} = await import('./src/views/game-screen');
    return {default: GameScreen, title: t('title')};
  },
});

regProfileSection('games', {
  open: env => {
    const url = selectGamesDeeplinkFromEnv(env);
    return url === null ? [] : publicRootApi.openDeepLink({url});
  },
  isShown: provider => selectGamesDeeplinkFromEnv(provider) !== null,
});
