import type {Effects} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import {MODAL_OLVA_ATTACH_DIALOG} from '../ids';
import type {OlvaAttachData, State} from './messages';

type WithSource = {readonly data: Pick<State['data'], 'analyticsParams'>};

export const makeTrackLinked = ({data: {analyticsParams}}: WithSource): Effects =>
  analyticsParams.source
    ? publicAnalyticsApi.trackEvent({
        eventName: 'OlvaId Profile Linked',
        eventData: {source: analyticsParams.source},
      })
    : none();

export const makeTrackLinkedFailed = ({data: {analyticsParams}}: WithSource, failReason: string): Effects =>
  analyticsParams.source
    ? publicAnalyticsApi.trackEvent({
        eventName: 'OlvaId Profile Linked Failed',
        eventData: {source: analyticsParams.source, failReason},
      })
    : none();

export const makeOpenAttachDialog = (olvaAttachData: OlvaAttachData): Effects => [
  publicAnalyticsApi.trackEvent({
    eventName: 'Olva Popup Shown',
    eventData: {shownMessage: olvaAttachData.text},
  }),
  makeNavigateEffect({name: MODAL_OLVA_ATTACH_DIALOG, params: {olvaAttachData}}),
];
