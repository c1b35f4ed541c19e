import type {AnswerType, Effects, Env} from '@lmco/core-runtime';
import {makeDispatchEffect, makeSpawnEffect, none} from '@lmco/core-runtime';
import {moduleId as definitionId, instanceModuleId} from './ids';
import {msgs} from './messages';
import type {State} from './state';

type WithState = Pick<Env, 'state'>;

/** The service starts with the first who needs it. */
const start = (env: WithState): Effects =>
  env.state.has(instanceModuleId) ? none() : makeSpawnEffect({moduleId: definitionId});

export const publicApiCustomerSegmentation = {
  /** The subscriber gets the customer's segments once they are known, and again when they change. */
  subscribe: (moduleId: string, resultMsg: AnswerType<readonly string[]>, env: WithState): Effects => [
    start(env),
    makeDispatchEffect(msgs.ADD_SUBSCRIBER({moduleId, resultMsg}), instanceModuleId),
  ],
  unsubscribe: (moduleId: string): Effects =>
    makeDispatchEffect(msgs.REMOVE_SUBSCRIBER({moduleId}), instanceModuleId),
  addSegment: (segment: string, env: WithState): Effects => [
    start(env),
    makeDispatchEffect(msgs.ADD_SEGMENT({segment}), instanceModuleId),
  ],
};

export const getCustomerSegmentationStateFromEnv = (env: WithState): State | undefined =>
  env.state.get(instanceModuleId);
