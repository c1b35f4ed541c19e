import type {AnswerType, RemoveSubscriber, SpawnAnswer, Subscriber} from '@lmco/core-runtime';
import {orderedList} from './ids';
import {makeSubscribeShelfListMsg, makeUnsubscribeShelfListMsg, refreshShelfListMsg} from './messages';

/** For the page on which the shelf stands: it starts the instance, refreshes it with itself, and disposes it. */
export const orderedListPublicApi = {
  spawnShelf: <Extra = undefined>(resultMsg: AnswerType<SpawnAnswer<Extra>>, extra?: Extra) =>
    orderedList.start({flags: {isShelf: true}, resultMsg, extra}),
  refreshShelfList: (instanceId: string) => orderedList.send(refreshShelfListMsg, instanceId),
  /** Told each time the shelf gets other restaurants, or none. */
  makeSubscribeShelfList: (instanceId: string, invoker: Subscriber) =>
    orderedList.send(makeSubscribeShelfListMsg(invoker), instanceId),
  makeUnsubscribeShelfList: (instanceId: string, data: RemoveSubscriber) =>
    orderedList.send(makeUnsubscribeShelfListMsg(data), instanceId),
};
