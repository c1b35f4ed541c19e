import type {AnswerType, SpawnAnswer} from '@lmco/core-runtime';
import type {Flags} from './ids';
import {productScreen} from './ids';
import type {LoadResult} from './messages';
import {msgs} from './messages';

/** For modules that show the screen of a product. */
export const publicApi = {
  spawnModule: <Extra>(flags: Flags, resultMsg: AnswerType<SpawnAnswer<Extra>>, extra?: Extra) =>
    productScreen.start({flags, resultMsg, extra}),
  /** The subscriber is notified how the loading ends, or has already ended. */
  subscribeToLoadState: (moduleId: string, resultMsg: AnswerType<LoadResult>, instanceId: string) =>
    productScreen.send(msgs.addSubscriber({moduleId, resultMsg}), instanceId),
  removeSubscribeLoadState: (moduleId: string, instanceId: string) =>
    productScreen.send(msgs.removeSubscriber({moduleId}), instanceId),
};
