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
    // Anyone can write an address, so the title isn't read from it.
    read: ({shelfCode}) => ({flags: {isCarousel: false, shelfCode}}),
    write: params => ({shelfCode: (params as {readonly flags: Flags}).flags.shelfCode}),
  },
  load: async () => {
    const {PromotionsScreen, t} = await import('./src/views/promotions-screen');
    return {default: PromotionsScreen, title: t('screen.title')};
  },
});
