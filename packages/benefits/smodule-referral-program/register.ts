import {regModuleLoader} from '@lmco/core-runtime';
import {regProfileSection} from '@lmco/fmodule-profile';
import {makeNavigateEffect, registerScreens} from '@lmco/smodule-navigation';
import {getReferralProgramState} from './src/api';
import {REFERRAL_BONUS_CARD_SCREEN as name, referralProgram} from './src/ids';

regModuleLoader(referralProgram.moduleId, () => import('./src/module'));

registerScreens('RootStack', {
  name,
  address: {path: 'referral'},
  load: async () => {
    const {ReferralProgramScreen, t} = await import('./src/views/referral-program-screen');
    return {default: ReferralProgramScreen, title: t('title')};
  },
});

regProfileSection('referralProgram', {
  open: () => makeNavigateEffect({name, params: {source: 'profile'}}),
  // The banner above leads to the same screen, so the row is only shown without a banner. It stays hidden
  // until that is known, otherwise everything below would move when the banner appears.
  isShown: provider => {
    const {banner, isBannerLoaded} = getReferralProgramState(provider)?.data ?? {};
    return banner === null && isBannerLoaded === true;
  },
});
