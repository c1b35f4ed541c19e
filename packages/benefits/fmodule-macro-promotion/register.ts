import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens} from '@lmco/smodule-navigation';
import {regLinkLoader} from '@lmco/smodule-root';
import type {Flags} from './src/ids';
import {definitionId, MACRO_PROMOTION_LINK, MACRO_PROMOTION_SCREEN_NAME} from './src/ids';

regModuleLoader(definitionId, () => import('./src/module'));
regLinkLoader([MACRO_PROMOTION_LINK], async () => (await import('./src/deeplink')).deepLinkHandler);

registerScreens('RootStack', {
  name: MACRO_PROMOTION_SCREEN_NAME,
  address: {
    path: `${MACRO_PROMOTION_LINK}/:slug`,
    read: ({slug}) => (slug ? {flags: {slug, deepLink: `${MACRO_PROMOTION_LINK}/${slug}`}} : undefined),
    write: params => ({slug: (params as {readonly flags: Flags}).flags.slug}),
  },
  load: async () => {
    const {MacroPromotionScreen, t} = await import('./src/views/macro-promotion-screen');
    return {default: MacroPromotionScreen, title: t('title')};
  },
});
