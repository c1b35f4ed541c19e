import type {AnswerType, SpawnAnswer, Subscriber} from '@lmco/core-runtime';
import {waitUntil} from '@lmco/core-runtime';
import type {CutleryFlags} from './ids';
import {cutlery} from './ids';
import {makeSubscribeMsg, makeUnsubscribeMsg, msgs} from './messages';
import {running} from './running-instances';

export const spawnCartCutleryModule = (clusterId: string, retailerId: number) =>
  cutlery.spawn({clusterId, retailerId});

/** The number of cutlery sets that a restaurant adds to the order. Subscribers receive every change. */
export const publicCartCutleryApi = {
  spawn: (request: {readonly flags: CutleryFlags; readonly resultMsg: AnswerType<SpawnAnswer>}) =>
    cutlery.start(request),
  subscribe: (data: Subscriber, instanceId: string) => cutlery.send(makeSubscribeMsg(data), instanceId),
  unsubscribe: (data: Pick<Subscriber, 'moduleId'>, instanceId: string) =>
    cutlery.send(makeUnsubscribeMsg(data), instanceId),
};

/** Sends changes that still wait for further presses, and resolves when the server has responded. */
export const flushCutlery = async (): Promise<void> => {
  const handles = [...running].flatMap(id => cutlery.find(id) ?? []);
  for (const {dispatch} of handles) dispatch(msgs.FLUSH());
  await Promise.all(handles.map(handle => waitUntil(handle, ({data}) => !data.isChanged && !data.isWriting)));
};
