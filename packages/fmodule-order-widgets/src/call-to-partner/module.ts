import {next, pair} from '@lmco/core-runtime';
import {makeOpenUrlEffect} from '@lmco/effects-device';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {callToPartner} from './ids';

/** The phone's own dialler makes the call: there is nothing to wait for. */
export const moduleDefinition = callToPartner.define({
  init: ({flags: {name}}) => next({type: 'READY', data: {name}}),
  update: (_, state, {flags: {phone, name, ...eventData}}) =>
    pair(state, [
      makeOpenUrlEffect(`tel:${phone}`),
      publicAnalyticsApi.trackEvent({eventName: 'Call To Partner Clicked', eventData}),
    ]),
});
