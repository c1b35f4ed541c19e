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
  // The banner above leads to the same place. While it may still come the row stays away, or all below it would jump.
  isShown: provider => {
    const {banner, isBannerLoaded} = getReferralProgramState(provider)?.data ?? {};
    return banner === null && isBannerLoaded === true;
  },
});
