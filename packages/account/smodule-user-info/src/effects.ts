import type {AnswerType, Effects, Result} from '@lmco/core-runtime';
import {e, makeAnswerEffect, makeErrRes, makeSucRes, none} from '@lmco/core-runtime';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import type {HttpAnswer} from '@lmco/smodule-http';
import {Paths, publicHttpApi} from '@lmco/smodule-http';
import type {LoadInvoker} from './messages';
import {EMsgType} from './messages';
import {isUserAuthorizedByOlvaId} from './record';
import type {UserInfo, UserInfoResponse} from './server';
import {UserInfoResponseHttpSchema} from './server';
import type {State, Subscribers} from './state';
import {isLoadedUserInfoState} from './state';

/** Requests the profile and aborts the previous request. */
export const requestUserInfoEffect = (
  moduleId: string,
  resultMsg: AnswerType<HttpAnswer<UserInfoResponse>>,
): Effects => [
  publicHttpApi.abort(moduleId),
  publicHttpApi.get({
    path: Paths.Profile(),
    requestId: moduleId,
    invoker: {moduleId, resultMsg},
    schema: UserInfoResponseHttpSchema,
    isBackgroundTask: true,
  }),
];

const effects = e.effects(
  {
    setClickstreamUserInfo:
      e.payload<Pick<UserInfo, 'email' | 'currentPhone' | 'olvaIdUuid' | 'olvaIdSub'>>(),
  },
  '@smodule-user-info',
);

export const EffectType = {setClickstreamUserInfo: effects.setClickstreamUserInfo.type} as const;

export const makeSetClickstreamUserInfoEffect = effects.setClickstreamUserInfo;

export const makeTrackUserInfoLoadedEffect = (previous: State, userInfo: UserInfo): Effects =>
  isLoadedUserInfoState(previous) || !isUserAuthorizedByOlvaId(userInfo)
    ? none()
    : publicAnalyticsApi.trackEvent({eventName: 'OlvaID Authorised', eventData: {}});

export const answerInvokers = (invokers: readonly LoadInvoker[] = [], result: Result<UserInfo>): Effects =>
  invokers.map(invoker => makeAnswerEffect(result, invoker, EMsgType.UNSUBSCRIBE));

export const makeNotifySuccessEffect = (
  {loaded, loadedSuccess = []}: Subscribers,
  userInfo: UserInfo,
): Effects => [
  answerInvokers(loaded, makeSucRes(userInfo)),
  loadedSuccess.map(invoker => makeAnswerEffect(userInfo, invoker, EMsgType.UNSUBSCRIBE)),
];

export const makeNotifyErrorEffect = ({loaded}: Subscribers, error: unknown): Effects =>
  answerInvokers(loaded, makeErrRes(error));
