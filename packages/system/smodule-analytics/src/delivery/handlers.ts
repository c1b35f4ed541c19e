import {Config} from '@lmco/core-config';
import {
  CLICK_STREAM_CACHE,
  clickstreamCollectDeeplink,
  clickstreamSetProfile,
  NativeInfo,
  NativePackagesPlatform,
} from '@lmco/core-device';
import type {EffectHandler} from '@lmco/core-runtime';
import {makeErrRes, makeSucRes} from '@lmco/core-runtime';
import {ErrorMonitor} from '@lmco/smodule-monitoring';
import type {SetupRequest} from '../effects';
import type {TrackedEvent} from '../messages';
import type {ClickstreamConfig} from './clickstream';
import type {TrackFailure} from './event-sdk';
import {createEventSdk} from './event-sdk';
import {isOversize, toProperties} from './properties';

export const eventSdk = createEventSdk();

const findClickstream = async () => {
  const module = NativePackagesPlatform.clickstreamModule?.module;
  return module && (await module.isAvailable()) ? module : undefined;
};

const describeApp = () => {
  const {buildNumber, appName, bundleId, appVersion} = NativePackagesPlatform.appSystemInfo.module;
  return {
    build: buildNumber,
    name: appName,
    namespace: bundleId,
    version: appVersion,
    nativeVersion: NativeInfo.shared.getNativeVersion(),
  };
};

export const startClickstream = async (url: string, {traits, userInfo}: SetupRequest): Promise<void> => {
  const clickstream = await findClickstream();
  if (!clickstream) return;
  await clickstream.init({
    key: Config.CLICKSTREAM_KEY,
    withCrashReporting: true,
    enabledSendInitEvents: true,
    enabledUseAdvertisingCollectors: true,
    canConsumeDeeplink: true,
    url,
    appVersion: NativePackagesPlatform.appSystemInfo.module.appVersion || 'unknown',
  } satisfies ClickstreamConfig);
  const {deepLinkUrl} = CLICK_STREAM_CACHE;
  if (deepLinkUrl !== null) await clickstreamCollectDeeplink(deepLinkUrl);
  if (traits.cloudServices) await clickstream.setDistributor(String(traits.cloudServices));
  if (!userInfo) return;
  const {email, currentPhone, olvaIdUuid, olvaIdSub} = userInfo;
  await clickstream.setProfile({
    email: email || null,
    phone: currentPhone || null,
    olvaUUID: olvaIdUuid || null,
    olvaSUB: olvaIdSub || null,
  });
};

type Frame = {readonly file?: string; readonly methodName?: string; readonly lineNumber?: number};

export const reportTrackFailure = (failure: TrackFailure | undefined): void => {
  if (!failure) return;
  const {error, ...details} = failure;
  ErrorMonitor.addBreadCrumb({category: 'analytics', data: details});
  const frames = error.nativeStackAndroid;
  if (Array.isArray(frames)) {
    const stack = (frames as Frame[])
      .map(({file, methodName, lineNumber}) => `${file} in ${methodName} at line ${lineNumber}`)
      .join('\n');
    ErrorMonitor.addBreadCrumb({category: 'analytics crash', data: {stack}});
  }
  ErrorMonitor.captureException(Object.assign(new Error(error.message), {name: error.code}));
};

type Handler<Data> = EffectHandler<{readonly type: string; readonly data: Data}>;

export const handleSetup: Handler<SetupRequest> = async ({data}, dispatch, addOnDispose) => {
  const {resultMsgType, traits, customAnonymousId, clickStreamUrl} = data;
  try {
    await eventSdk.setup(data.analyticsKey, {
      dataPlaneUrl: data.analyticsURL,
      controlPlaneUrl: data.analyticsConfigURL,
      trackAppLifecycleEvents: true,
    });
    await eventSdk.reset();
    await eventSdk.identify(traits);
    if (customAnonymousId) await eventSdk.putAnonymousId(customAnonymousId);
    const anonymousId = await eventSdk.getAnonymousId();
    if (clickStreamUrl) await startClickstream(clickStreamUrl, data);
    dispatch({type: resultMsgType, data: makeSucRes({anonymousId})});
  } catch (error) {
    dispatch({type: resultMsgType, data: makeErrRes(error)});
    return;
  }
  addOnDispose(eventSdk.onTrackFailure(reportTrackFailure));
};

export const deliverEvent: Handler<TrackedEvent> = async ({data: {eventName, eventData, time}}) => {
  const properties = toProperties(eventData);
  if (isOversize(eventName, properties)) {
    const message =
      `Event data "${eventName}" is too large (> 16kb). Rudder accepts 32kb max. \n` +
      'Please check with analysts and decrease data size.';
    ErrorMonitor.captureException(new Error(message));
  }
  try {
    await eventSdk.track(eventName, properties, {app: describeApp()}, time);
    await (await findClickstream())?.sendEvent(eventName, properties);
  } catch (error) {
    ErrorMonitor.captureException(error);
  }
};

const EMPTY_PROFILE = {email: null, phone: null, olvaUUID: null, olvaSUB: null};

export const resetIdentity: Handler<{readonly resultMsgType: string}> = async ({data}, dispatch) => {
  await eventSdk.reset();
  dispatch({type: data.resultMsgType, data: {anonymousId: await eventSdk.getAnonymousId()}});
  await clickstreamSetProfile(EMPTY_PROFILE);
};
