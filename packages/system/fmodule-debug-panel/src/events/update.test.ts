import {getSupervisor, regModuleDefinition, stateProvider} from '@lmco/core-runtime';
import {beforeEach, expect, it} from 'vitest';
import {eventTrackerPublicApi, togggleEnableAnalyticsTrackingTool} from '../../index';
import {instanceModuleId} from './ids';
import {clearMsg, makeOpenAnalyticsEventMsg} from './messages';
import {moduleDefinition} from './module';
import {findEvents} from './state';

regModuleDefinition(moduleDefinition);
beforeEach(() => getSupervisor().dispose(instanceModuleId));

const {dispatch} = getSupervisor();
const data = () => stateProvider.getStateForId(instanceModuleId)!.get().data;
const track = (eventName: string, eventData = {}) => {
  const effect = eventTrackerPublicApi.trackAnalyticEvent({eventName, eventData});
  dispatch(effect.data.id, effect.data.msg);
};

it('keeps the latest events, and masks the secrets in them', () => {
  getSupervisor().spawn(moduleDefinition);
  for (let i = 0; i < 250; i++) track(`Event ${i}`);
  track('Login', {phone: '9161234567', source: 'profile'});
  expect(data().analyticEvents).toHaveLength(200);
  expect(data().analyticEvents.slice(0, 2)).toMatchObject([
    {eventName: 'Login', eventData: {phone: '***', source: 'profile'}},
    {eventName: 'Event 249'},
  ]);
  dispatch(instanceModuleId, makeOpenAnalyticsEventMsg(data().analyticEvents[0]!.id));
  dispatch(instanceModuleId, clearMsg);
  expect(data()).toMatchObject({analyticEvents: [], selectedEventId: null});
});

it('shows only when requested, and ignores requests while it is not running', () => {
  togggleEnableAnalyticsTrackingTool();
  getSupervisor().spawn(moduleDefinition);
  expect(data().isEnabled).toBe(false);
  togggleEnableAnalyticsTrackingTool();
  expect(data().isEnabled).toBe(true);
});

it.each([
  ['banner', ['Banner Clicked', 'Ads Banner Viewed']],
  ['  ', ['Banner Clicked', 'Time Check', 'Ads Banner Viewed']],
  ['cart', []],
])('finds events by "%s"', (text, names) => {
  const events = ['Banner Clicked', 'Time Check', 'Ads Banner Viewed'].map(eventName => ({
    id: eventName,
    eventName,
    date: '',
    eventData: {},
  }));
  expect(findEvents(events, text).map(({eventName}) => eventName)).toEqual(names);
});
