import type {AnswerType, Effects, SpawnAnswer} from '@lmco/core-runtime';
import type {RecsAllFlags} from './ids';
import {recommendationsAll} from './ids';
import type {PressedRecommendation, SeenRecommendations} from './messages';
import {msgs} from './messages';

/** All messages go to one list, which is identified by its module instance. */
export const publicApiAllRecommendations = {
  /** An effect that starts a list. The result message contains its instance id. */
  spawnRecommendations: (flags: RecsAllFlags, resultMsg: AnswerType<SpawnAnswer>, extra?: unknown): Effects =>
    recommendationsAll.start({flags, resultMsg, extra}),
  openRecommendation: (instanceId: string, pressed: PressedRecommendation) =>
    recommendationsAll.send(msgs.openRecommendation(pressed), instanceId),
  addRecommendation: (instanceId: string, pressed: PressedRecommendation) =>
    recommendationsAll.send(msgs.addRecommendation(pressed), instanceId),
  removeRecommendation: (instanceId: string, pressed: PressedRecommendation) =>
    recommendationsAll.send(msgs.removeRecommendation(pressed), instanceId),
  /** The visible products stay until the new ones have loaded. */
  refresh: (instanceId: string) => recommendationsAll.send(msgs.refresh(), instanceId),
  loadMore: (instanceId: string) => recommendationsAll.send(msgs.loadMore(), instanceId),
  viewItemChange: (instanceId: string, seen: SeenRecommendations) =>
    recommendationsAll.send(msgs.viewItemChange(seen), instanceId),
  /** The list as a whole became visible. */
  viewBlockRecs: (instanceId: string) => recommendationsAll.send(msgs.viewBlockRecs(), instanceId),
  /** The subscriber gets the list as it is, and again whenever it changes. */
  subscribeToLoadState: (moduleId: string, resultMsg: string, instanceId: string) =>
    recommendationsAll.send(msgs.subscribeToLoadState({moduleId, resultMsg}), instanceId),
  removeSubscribeLoadState: (moduleId: string, instanceId: string) =>
    recommendationsAll.send(msgs.removeSubscribeLoadState({moduleId}), instanceId),
};

export const spawnRecommendationAllModule = (flags: RecsAllFlags) => recommendationsAll.spawn(flags);
