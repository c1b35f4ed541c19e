import type {AnswerType, Effects, SpawnAnswer} from '@lmco/core-runtime';
import type {RecsAllFlags} from './ids';
import {recommendationsAll} from './ids';
import type {PressedRecommendation, SeenRecommendations} from './messages';
import {msgs} from './messages';

/** Everything goes to one list, by the id of its instance. */
export const publicApiAllRecommendations = {
  /** An effect that begins a list, and answers with its id. */
  spawnRecommendations: (flags: RecsAllFlags, resultMsg: AnswerType<SpawnAnswer>, extra?: unknown): Effects =>
    recommendationsAll.start({flags, resultMsg, extra}),
  openRecommendation: (instanceId: string, pressed: PressedRecommendation) =>
    recommendationsAll.send(msgs.openRecommendation(pressed), instanceId),
  addRecommendation: (instanceId: string, pressed: PressedRecommendation) =>
    recommendationsAll.send(msgs.addRecommendation(pressed), instanceId),
  removeRecommendation: (instanceId: string, pressed: PressedRecommendation) =>
    recommendationsAll.send(msgs.removeRecommendation(pressed), instanceId),
  /** What shows stays until the new goods come. */
  refresh: (instanceId: string) => recommendationsAll.send(msgs.refresh(), instanceId),
  loadMore: (instanceId: string) => recommendationsAll.send(msgs.loadMore(), instanceId),
  viewItemChange: (instanceId: string, seen: SeenRecommendations) =>
    recommendationsAll.send(msgs.viewItemChange(seen), instanceId),
  /** The list as a whole has come into sight. */
  viewBlockRecs: (instanceId: string) => recommendationsAll.send(msgs.viewBlockRecs(), instanceId),
  /** Tells of the list as it is, and whenever it changes. */
  subscribeToLoadState: (moduleId: string, resultMsg: string, instanceId: string) =>
    recommendationsAll.send(msgs.subscribeToLoadState({moduleId, resultMsg}), instanceId),
  removeSubscribeLoadState: (moduleId: string, instanceId: string) =>
    recommendationsAll.send(msgs.removeSubscribeLoadState({moduleId}), instanceId),
};

export const spawnRecommendationAllModule = (flags: RecsAllFlags) => recommendationsAll.spawn(flags);
