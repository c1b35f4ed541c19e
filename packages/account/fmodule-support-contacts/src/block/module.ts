import {makeUpdate, next, pair} from '@lmco/core-runtime';
import {makeOpenUrlEffect} from '@lmco/effects-device';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {getAppConfigFromEnv} from '@lmco/smodule-app-config';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import {block, SUPPORT_CONTACTS_SCREEN_NAME} from '../ids';
import {openSupportChat} from '../open';
import type {BlockMsg} from './messages';

type State = {readonly type: 'Ready'};

export const moduleDefinition = block.define({
  init: () => next({type: 'Ready'}),
  update: makeUpdate<State, BlockMsg>({
    OpenSupportChat: (state, {source, shipmentNumber}) =>
      pair(state, openSupportChat({source, shipmentNumber})),
    OpenPhoneContact: (state, {source}, env) => {
      const phone = getAppConfigFromEnv(env).contacts?.phone;
      return pair(state, [
        phone ? makeOpenUrlEffect(phone) : makeNavigateEffect({name: SUPPORT_CONTACTS_SCREEN_NAME}),
        publicAnalyticsApi.trackEvent({eventName: 'Support Call Clicked', eventData: {source}}),
      ]);
    },
  }),
});
