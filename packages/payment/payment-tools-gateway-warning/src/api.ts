import type {AnswerType, Effects, Env, SpawnAnswer, StateProvider} from '@lmco/core-runtime';
import {gatewayWarning, makeChangeShownWarningMsg} from './ids';

export const publicPayToolsGateWayApi = {
  spawn: (resultMsg?: AnswerType<SpawnAnswer>): Effects => gatewayWarning.start(resultMsg && {resultMsg}),
  changeShownWarning: (value = true): Effects => gatewayWarning.send(makeChangeShownWarningMsg(value)),
};

export const getNeedToShowGatewayWarningFromEnv = (env: Pick<Env, 'state'>): boolean =>
  gatewayWarning.read(env)?.needToShowGatewayWarning ?? false;

export const getNeedToShowGatewayWarningFromStateProvider = (provider: StateProvider): boolean =>
  gatewayWarning.read(provider)?.needToShowGatewayWarning ?? false;
