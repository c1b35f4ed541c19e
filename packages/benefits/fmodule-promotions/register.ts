import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens} from '@lmco/smodule-navigation';
import {regLinkLoader} from '@lmco/smodule-root';
import type {Flags} from './src/ids';
import {PROMOTIONS_LINK, PROMOTIONS_SCREEN_NAME, promotionsModuleIdNew} from './src/ids';

regModuleLoader(promotionsModuleIdNew, () => import('./src/module'));
regLinkLoader([PROMOTIONS_LINK], async () => (await import('./src/deeplink')).promotionsDeeplinkHandler);

registerScreens('RootStack', {
  name: PROMOTIONS_SCREEN_NAME,
  address: {
    path: 'promotions',
    // As in links.
    read: ({shelfCode, title}) => ({flags: {isCarousel: false, shelfCode, title}}),
    write: params => {
      const {shelfCode, title} = (params as {readonly flags: Flags}).flags;
      return {shelfCode, title};
    },
  },
  load: async () => {
    const {PromotionsScreen, t} = await import('./src/views/promotions-screen');
    return {default: PromotionsScreen, title: t('screen.title')};
  },
});
