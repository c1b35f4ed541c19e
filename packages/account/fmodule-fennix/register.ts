import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {regLinkLoader} from '@lmco/smodule-root';
import {fennix, LINK_PATH, FENNIX_SCREEN as name} from './src/ids';

regModuleLoader(fennix.moduleId, () => import('./src/module'));

// Handles links with this parameter too, because the bank's app adds it to links of any kind.
regLinkLoader(
  ({pathFragments, query}) => pathFragments[0] === LINK_PATH || Boolean(query.olvaIDRedirect),
  async () => (await import('./src/deeplink')).handleDeeplinks,
);

registerScreens('RootStack', {
  name,
  options: transparentScreenOptions,
  load: async () => {
    const {FennixScreen, t} = await import('./src/views/fennix-screen');
    return {default: FennixScreen, title: t('title')};
  },
});
