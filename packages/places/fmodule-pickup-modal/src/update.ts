import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {makePickupStoresRequest} from '@lmco/fmodule-modal-pickup-store-select';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {getChosenStoreFromEnv} from '@lmco/smodule-chosen-store';
import {getLastShippingAddress} from '@lmco/smodule-current-order';
import {makeGoBackEffect, makeReplaceEffect} from '@lmco/smodule-navigation';
import type {Flags} from './ids';
import type {Msg} from './messages';
import type {State} from './state';

const track = (moment: 'Viewed' | 'Completed' | 'Canceled', {flags}: Env<Flags>) =>
  publicAnalyticsApi.trackEvent({
    eventName: `Alcohol Pickup Popup ${moment}`,
    eventData: flags.analyticsParams ?? {},
  });

export const init = (env: Env<Flags>): Update<State> => pair({hasContinued: false}, track('Viewed', env));

export const onDispose = ({hasContinued}: State, env: Env<Flags>): Effects =>
  hasContinued ? none() : track('Canceled', env);

export const update = makeUpdate<State, Msg, Env<Flags>>({
  'fmodule-pickup-modal/CLOSE_MODAL': state => pair(state, makeGoBackEffect()),

  'fmodule-pickup-modal/GO_TO_SELECT_STORES': (state, _, env) => {
    const {productToAdd, isPossibleShortWayBack, orderRetailer} = env.flags;
    const request = makePickupStoresRequest({
      shipAddress: getLastShippingAddress(env),
      productToAdd,
      isPossibleShortWayBack,
      orderRetailer,
      selectedStore: getChosenStoreFromEnv(env),
    });
    // The list replaces the dialog, so that "back" returns to the product.
    return request
      ? pair({hasContinued: true}, [track('Completed', env), makeReplaceEffect(request)])
      : next(state);
  },
});
