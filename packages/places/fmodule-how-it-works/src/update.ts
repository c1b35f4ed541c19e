import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {makeOpenUrlInAppBrowserEffect} from '@lmco/smodule-browser';
import {makeGoBackEffect} from '@lmco/smodule-navigation';
import type {Flags} from './ids';
import type {Msg} from './messages';
import type {State} from './state';

const track = (moment: 'Opened' | 'Button Viewed' | 'Button Clicked', {orderNumber}: Flags): Effects =>
  publicAnalyticsApi.trackEvent({
    eventName: `Checkout Where Pickup Blind ${moment}`,
    eventData: {orderNumber},
  });

export const init = ({flags}: Env<Flags>): Update<State> => {
  const hasInstruction = !!flags.pickupInstruction;
  return pair({hasInstruction}, [
    track('Opened', flags),
    hasInstruction ? track('Button Viewed', flags) : none(),
  ]);
};

export const update = makeUpdate<State, Msg, Env<Flags>>({
  HowToFindZonesPressed: (state, _, {flags}) =>
    flags.pickupInstruction
      ? pair(state, [
          makeOpenUrlInAppBrowserEffect({url: flags.pickupInstruction}),
          track('Button Clicked', flags),
        ])
      : next(state),

  GoBack: state => pair(state, makeGoBackEffect()),
});
