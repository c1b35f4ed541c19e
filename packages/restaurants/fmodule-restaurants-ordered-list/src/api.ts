import type {AnswerType, RemoveSubscriber, SpawnAnswer, Subscriber} from '@lmco/core-runtime';
import {orderedList} from './ids';
import {makeSubscribeShelfListMsg, makeUnsubscribeShelfListMsg, refreshShelfListMsg} from './messages';

/**
 * For the screen that contains the shelf. It starts the instance, refreshes it together with itself, and ends
 * it.
 */
export const orderedListPublicApi = {
  spawnShelf: <Extra = undefined>(resultMsg: AnswerType<SpawnAnswer<Extra>>, extra?: Extra) =>
    orderedList.start({flags: {isShelf: true}, resultMsg, extra}),
  refreshShelfList: (instanceId: string) => orderedList.send(refreshShelfListMsg, instanceId),
  /** Notifies the subscriber whenever the restaurants of the shelf change. */
  makeSubscribeShelfList: (instanceId: string, invoker: Subscriber) =>
    orderedList.send(makeSubscribeShelfListMsg(invoker), instanceId),
  makeUnsubscribeShelfList: (instanceId: string, data: RemoveSubscriber) =>
    orderedList.send(makeUnsubscribeShelfListMsg(data), instanceId),
};
