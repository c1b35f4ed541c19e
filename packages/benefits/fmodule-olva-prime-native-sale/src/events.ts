import type {Effects} from '@lmco/core-runtime';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import type {SaleSource} from './ids';
import type {ErrorState} from './state';
import {selectPrimeNativeSaleError} from './state';
import {t} from './texts';

const track = (eventName: string, eventData: Readonly<Record<string, unknown>>): Effects =>
  publicAnalyticsApi.trackEvent({eventName, eventData});

export const events = {
  opened: (isSubscriber: boolean, source: SaleSource) =>
    track(isSubscriber ? 'Olva Raraz Info Screen Viewed' : 'Olva Raraz With Sale Screen Viewed', {source}),
  actionPressed: (isSubscriber: boolean, source: SaleSource) =>
    track('Olva Raraz With Sale Action Button Clicked', {
      source,
      action: isSubscriber ? 'manage' : 'subscribe',
    }),
  purchased: (outcome: {
    readonly isSuccessful: boolean;
    readonly isPrimeApplied: boolean;
    readonly source: SaleSource;
  }) => track('Olva Raraz Subscription Purchased', outcome),
  errorViewed: (state: ErrorState) => {
    const {content} = selectPrimeNativeSaleError(state);
    return track('Olva Raraz With Sale Error Screen Viewed', {
      source: state.source,
      errorText: `${t(`${content}.title`)} ${t(`${content}.description`)}`,
    });
  },
};
