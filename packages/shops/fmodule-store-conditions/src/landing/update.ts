import type {Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {stringifyParams} from '@lmco/core-utils';
import {getAppConfigFromEnv} from '@lmco/smodule-app-config';
import {mayOpenPage} from '@lmco/smodule-browser';
import {EScreens, makeGoBackEffect, makeNavigateEffect} from '@lmco/smodule-navigation';
import type {Flags} from './ids';
import {isAboutInstallments} from './links';
import type {Msg} from './messages';
import type {State} from './state';

type LandingEnv = Env<Flags | undefined>;

export const init = (env: LandingEnv): Update<State> => {
  const page = getAppConfigFromEnv(env).mobileExtend.deliveryAndPaymentsLanding;
  if (!page || !mayOpenPage(page)) return next({});
  const query = {anchor: env.flags?.anchor, mobile: true, ios: process.env.EXPO_OS === 'ios'};
  return next({link: `${page}?${stringifyParams(query)}`});
};

export const update = makeUpdate<State, Msg, LandingEnv>({
  close: state => pair(state, makeGoBackEffect()),
  interceptPress: (state, {url}) =>
    pair(
      state,
      isAboutInstallments(url)
        ? makeNavigateEffect({
            name: EScreens.MODAL_BNPL_INSTALLMENT_INFO,
            params: {source: 'lk', type: 'other', fromButton: 'other', retailerId: 0},
          })
        : none(),
    ),
});
