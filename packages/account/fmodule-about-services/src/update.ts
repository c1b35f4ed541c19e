import type {Update} from '@lmco/core-runtime';
import {makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {DELIVERY_TERMS_SCREENS} from '@lmco/fmodule-store-conditions';
import {getOfferLink, getPrivacyTermsLink} from '@lmco/smodule-app-config';
import {makeOpenUrlInAppBrowserEffect, mayOpenPage} from '@lmco/smodule-browser';
import {EScreens, makeGoBackEffect, makeNavigateEffect} from '@lmco/smodule-navigation';
import type {Msg} from './messages';
import type {State} from './state';

export const init = (): Update<State> =>
  next({offerLink: getOfferLink(), privacyTermsLink: getPrivacyTermsLink()});

export const update = makeUpdate<State, Msg>({
  'fmodule-about-services/GO_BACK': state => pair(state, makeGoBackEffect()),

  'fmodule-about-services/OPEN_URL': (state, url) =>
    pair(state, mayOpenPage(url) ? makeOpenUrlInAppBrowserEffect({url}) : none()),

  'fmodule-about-services/DOLYAME_PRESS': state =>
    pair(
      state,
      makeNavigateEffect({
        name: EScreens.MODAL_BNPL_INSTALLMENT_INFO,
        params: {source: 'lk', type: 'other', fromButton: 'other', retailerId: 0},
      }),
    ),

  'fmodule-about-services/DELIVERY_CONDITIONS_BUTTON_PRESSED': (state, flags) =>
    pair(
      state,
      makeNavigateEffect({name: DELIVERY_TERMS_SCREENS.DELIVERY_TERMS_LANDING_SCREEN, params: {flags}}),
    ),
});
