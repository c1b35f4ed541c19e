import type {Update} from '@lmco/core-runtime';
import {makeDisposeModuleEffect, makeUpdate, none, pair} from '@lmco/core-runtime';
import {makeGetItemEffect, makeSetItemEffect} from '@lmco/core-storage';
import {IconNames} from '@lmco/dsgn-sstm';
import {publicSnackbarApi} from '@lmco/smodule-snackbar';
import type {State} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import {t} from './texts';

const ONBOARDING_VIEWED_KEY = 'RTE_COMBO_ONBOARDING_VIEWED';
const ONBOARDING_VIEWED_ITEM = 'viewed';
const ONBOARDING_DURATION = 10_000;

export const init = (): Update<State> =>
  pair(
    {type: 'Init', data: {}},
    makeGetItemEffect({key: ONBOARDING_VIEWED_KEY, resultMsgType: msgs.onboardingViewedReceived.type}),
  );

export const update = makeUpdate<State, Msg>({
  onboardingViewedReceived: (state, {item}, env) =>
    pair(state, [
      item === ONBOARDING_VIEWED_ITEM
        ? none()
        : [
            publicSnackbarApi.showSnackbar({
              title: t('onboarding.title'),
              text: t('onboarding.text'),
              leftView: {type: 'icon', icon: {name: IconNames.productCardHeartFilled16}},
              options: {timeout: ONBOARDING_DURATION},
            }),
            makeSetItemEffect({key: ONBOARDING_VIEWED_KEY, item: ONBOARDING_VIEWED_ITEM}),
          ],
      makeDisposeModuleEffect(env.id),
    ]),
});
