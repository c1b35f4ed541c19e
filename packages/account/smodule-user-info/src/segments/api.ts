import type {AnswerType, Effects, Env} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import {customerSegmentation, instanceModuleId} from './ids';
import {msgs} from './messages';
import type {State} from './state';

type WithState = Pick<Env, 'state'>;

/** Starts the module if it isn't running yet. */
const start = (env: WithState): Effects =>
  env.state.has(instanceModuleId) ? none() : customerSegmentation.start();

export const publicApiCustomerSegmentation = {
  /** Sends the customer's segments to the subscriber when they have loaded and when they change. */
  subscribe: (moduleId: string, resultMsg: AnswerType<readonly string[]>, env: WithState): Effects => [
    start(env),
    customerSegmentation.send(msgs.ADD_SUBSCRIBER({moduleId, resultMsg})),
  ],
  unsubscribe: (moduleId: string): Effects => customerSegmentation.send(msgs.REMOVE_SUBSCRIBER({moduleId})),
  addSegment: (segment: string, env: WithState): Effects => [
    start(env),
    customerSegmentation.send(msgs.ADD_SEGMENT({segment})),
  ],
};

export const getCustomerSegmentationStateFromEnv = (env: WithState): State | undefined =>
  customerSegmentation.read(env);
