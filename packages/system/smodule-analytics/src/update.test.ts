// biome-ignore-start lint/style/noRestrictedImports: the module reads the configuration and the flags as they are
import '@lmco/core-config/register';
import '@lmco/core-device/register';
import '@lmco/smodule-auth/register';
import '@lmco/smodule-app-config/register';
import '@lmco/smodule-feature-flags/register';
// biome-ignore-end lint/style/noRestrictedImports: see above
import type {Env} from '@lmco/core-runtime';
import {
  getSupervisor,
  makeErrRes,
  makeSucRes,
  provideEnv,
  regEffect,
  regEnvFields,
  regModuleDefinition,
} from '@lmco/core-runtime';
import {makeGetItemEffect, makeSetItemEffect} from '@lmco/core-storage';
import {getAppConfigModule, smoduleAppConfigMsgs, spawnAppConfigModule} from '@lmco/smodule-app-config';
import {spawnFeatureFlags} from '@lmco/smodule-feature-flags';
import {makeCaptureExceptionEffect} from '@lmco/smodule-monitoring';
import {afterEach, beforeEach, describe, expect, it, vi} from 'vitest';
import {
  getAnalyticsModule,
  getTraitsSelector,
  makeBeforeInitClientMsg,
  makeInitAnalyticsModule,
  makeResetAnalyticsMsg,
  makeTrackEventMsg,
  makeUpdateTraitsMsg,
  publicAnalyticsApi,
  SESSION_CONTEXT_STORE,
  spawnAnalyticsModule,
} from '../index';
import {effects} from './effects';
import {msgs} from './messages';
import {moduleDefinition} from './module';

const START = Date.UTC(2026, 0, 15, 12);
const MINUTE = 60_000;

regModuleDefinition(moduleDefinition);

let store: Record<string, string>;
/** The effects that the module has run, in order. */
let done: [string, unknown][];
let answerSetup: (result: Parameters<typeof msgs.COMPLETE_INITIALIZATION>[0]) => void;

regEffect(makeGetItemEffect, ({data: {key, resultMsgType}}, dispatch) =>
  dispatch({type: resultMsgType, data: {key, item: store[key] ?? null}}),
);
regEffect(makeSetItemEffect, ({data: {key, item}}) => {
  store[key] = item;
});
regEffect(makeCaptureExceptionEffect, ({data}) => done.push(['report', data.error]));
regEffect(effects.setup, ({data}, dispatch) => {
  done.push(['setup', data]);
  answerSetup = result => dispatch({type: data.resultMsgType, data: result});
});
regEffect(effects.trackEvent, ({data}) => done.push(['track', data]));
regEffect(effects.update, ({data}) => done.push(['identify', data]));
regEffect(effects.initScreenUpdate, () => {});
regEffect(effects.reset, ({data}, dispatch) => {
  done.push(['reset', undefined]);
  dispatch({type: data.resultMsgType, data: {anonymousId: 'fresh'}});
});

const config = provideEnv('test', undefined).config;
const dispatch = (message: Parameters<NonNullable<ReturnType<typeof getAnalyticsModule>>['dispatch']>[0]) =>
  getAnalyticsModule()!.dispatch(message);
const getEffectData = (kind: string) => done.filter(([name]) => name === kind).map(([, data]) => data);
const getTrackedEvents = () => getEffectData('track').map(data => (data as {eventName: string}).eventName);
const getTraits = () => getTraitsSelector(getAnalyticsModule()!.state.get());
const getId = () => publicAnalyticsApi.getAnonymousId(provideEnv('test', undefined));

const configure = () => {
  spawnAppConfigModule();
  getAppConfigModule()!.dispatch(smoduleAppConfigMsgs.finishLoading({mobileExtend: {}}));
  spawnFeatureFlags({anonymousId: 'a'});
};
const start = () => {
  configure();
  spawnAnalyticsModule();
  dispatch(makeBeforeInitClientMsg());
  answerSetup(makeSucRes({anonymousId: 'anonymous'}));
  done = [];
};

beforeEach(() => {
  store = {};
  done = [];
  vi.useFakeTimers({now: START});
});
afterEach(() => {
  for (const handle of getSupervisor().getModules()) handle.dispose();
  regEnvFields({config});
  vi.useRealTimers();
});

describe('the startup', () => {
  it('waits for the configuration', async () => {
    vi.spyOn(console, 'error').mockImplementation(() => {});
    await expect(makeInitAnalyticsModule().run(vi.fn())).rejects.toThrow(
      'spawn for analytics was not called',
    );
    spawnAnalyticsModule();
    await expect(makeInitAnalyticsModule().run(vi.fn())).rejects.toThrow('Analytics does not ready');
    configure();
    const resolve = vi.fn();
    const running = makeInitAnalyticsModule().run(resolve);
    expect([getId(), getTraits()?.backendIsAuthorised]).toEqual(['', false]);
    answerSetup(makeSucRes({anonymousId: 'anonymous'}));
    await running;
    expect(resolve.mock.calls[0]![0]).toMatchObject({type: 'READY', data: {anonymousId: 'anonymous'}});
    expect(getId()).toBe('anonymous');
  });

  it.each([
    [{'@lumeco/analyticsAnonymousId': 'earlier'}, 'earlier'],
    [{}, expect.stringMatching(/^[\da-f-]{36}$/)],
  ])('continues after a failed setup, with %j stored', (stored, expected) => {
    store = stored;
    configure();
    spawnAnalyticsModule();
    dispatch(makeTrackEventMsg('Early'));
    dispatch(makeBeforeInitClientMsg());
    const error = new Error('No clickstream');
    answerSetup(makeErrRes(error));
    expect(getId()).toEqual(expected);
    expect([getEffectData('report'), getTrackedEvents()]).toEqual([[error], ['Early']]);
  });

  it('keeps earlier events with their order and their time', () => {
    spawnAnalyticsModule();
    dispatch(makeTrackEventMsg('A'));
    vi.advanceTimersByTime(1000);
    dispatch(makeTrackEventMsg('B'));
    expect(getTrackedEvents()).toEqual([]);
    configure();
    dispatch(makeBeforeInitClientMsg());
    answerSetup(makeSucRes({anonymousId: 'anonymous'}));
    dispatch(makeTrackEventMsg('C'));
    expect(getEffectData('track')).toMatchObject([
      {eventName: 'A', time: START},
      {time: START + 1000},
      {eventName: 'C'},
    ]);
  });

  it('sends them early if it takes too long, and not again later', () => {
    spawnAnalyticsModule();
    dispatch(makeTrackEventMsg('A'));
    vi.advanceTimersByTime(5000);
    expect(getTrackedEvents()).toEqual(['A']);
    configure();
    dispatch(makeBeforeInitClientMsg());
    answerSetup(makeSucRes({anonymousId: 'anonymous'}));
    expect(getTrackedEvents()).toEqual(['A']);
  });
});

describe('a session', () => {
  const sessionAfter = (pauseMs: number) => {
    const before = getTraits()?.contextSessionId;
    vi.advanceTimersByTime(pauseMs);
    dispatch(makeTrackEventMsg('Later'));
    return {before, after: getTraits()?.contextSessionId};
  };

  it('continues after pauses of up to half an hour, and a new one is reported before its first event', () => {
    start();
    dispatch(makeTrackEventMsg('First'));
    const same = sessionAfter(30 * MINUTE);
    expect(same.after).toBe(same.before);
    expect(getEffectData('identify')).toEqual([]);
    const other = sessionAfter(30 * MINUTE + 1);
    expect(other.after).not.toBe(other.before);
    expect(done.slice(-2)).toMatchObject([
      ['identify', {contextSessionId: other.after}],
      ['track', {eventName: 'Later'}],
    ]);
    expect(JSON.parse(store[SESSION_CONTEXT_STORE]!)).toEqual({uuid: other.after, timestamp: Date.now()});
  });

  it.each([
    [JSON.stringify({uuid: 'stored', timestamp: START - 2 * 60 * MINUTE}), 'stored'],
    ['{"uuid": "cut', expect.stringMatching(/^[\da-f-]{36}$/)],
    ['{"uuid": 7}', expect.stringMatching(/^[\da-f-]{36}$/)],
  ])('is restored from %s, or replaced if that is invalid', (item, uuid) => {
    store = {[SESSION_CONTEXT_STORE]: item};
    start();
    expect(getTraits()?.contextSessionId).toEqual(uuid);
    dispatch(makeTrackEventMsg('First'));
    if (uuid === 'stored') expect(getTraits()?.contextSessionId).not.toBe(uuid);
  });
});

describe('an event', () => {
  it('contains the current screen, unless it has a screen name itself', () => {
    start();
    dispatch(msgs.screenChanged('StoreScreen'));
    for (const own of [{}, {screenName: 'Other'}, {screenName: ''}])
      dispatch(msgs.trackEvent({eventName: 'A', eventData: {a: 1}, ...own}));
    expect(getEffectData('track').map(data => (data as {eventData: unknown}).eventData)).toEqual([
      {a: 1, screenName: 'StoreScreen'},
      {a: 1, screenName: 'Other'},
      {a: 1},
    ]);
  });

  it('is not recorded in automated tests', () => {
    start();
    regEnvFields({config: {...config, IS_AUTOTEST: true} as Env['config']});
    dispatch(makeTrackEventMsg('A'));
    expect(done).toEqual([]);
  });
});

describe('traits', () => {
  it('are sent when they change, if the customer is known', () => {
    start();
    dispatch(makeUpdateTraitsMsg({storeId: 7}));
    expect([getTraits()?.storeId, getEffectData('identify')]).toEqual([7, []]);
    dispatch(makeUpdateTraitsMsg({userId: 'u'}));
    dispatch(makeUpdateTraitsMsg({userId: 'u', storeId: 7}));
    expect(getEffectData('identify')).toMatchObject([{storeId: 7, userId: 'u'}]);
  });

  it('contain no data of a customer who has signed out', () => {
    start();
    dispatch(makeUpdateTraitsMsg({userId: 'u', backendUserUuid: 'u', orderId: 'R1', storeId: 7, ip: '::1'}));
    dispatch(makeResetAnalyticsMsg());
    const [, traits] = done.at(-1)!;
    expect(done.slice(-2).map(([kind]) => kind)).toEqual(['reset', 'identify']);
    expect(traits).toMatchObject({storeId: 7, ip: '::1', backendIsAuthorised: false});
    expect(Object.keys(traits as object)).not.toEqual(
      expect.arrayContaining([expect.stringMatching(/userId|backendUserUuid|orderId/)]),
    );
    expect([getId(), getTraits()]).toEqual(['fresh', traits]);
  });
});
