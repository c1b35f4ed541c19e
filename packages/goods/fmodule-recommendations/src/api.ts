import type {AnswerType, SpawnAnswer} from '@lmco/core-runtime';
import type {RecsBlockId} from '@lmco/smodule-recommendations';
import type {RecsBlocksFlags} from './ids';
import {recommendationBlocks} from './ids';
import type {MorePress} from './messages';
import {
  addSubscriber,
  makeMorePressMessage,
  makeViewBlockRecsMessage,
  refreshBlocksRecommendations,
} from './messages';

/** The module that starts an instance also has to dispose of it. */
export const publicApiBlockRecommendations = {
  spawnBlockRecommendationsEffect: <Extra>(
    flags: RecsBlocksFlags,
    resultMsg: AnswerType<SpawnAnswer<Extra>>,
    extra?: Extra,
  ) => recommendationBlocks.start({flags, resultMsg, extra}),
  /** Sends the whole state once after each load. */
  subscribeToLoadState: (moduleId: string, resultMsg: string, instanceId: string) =>
    recommendationBlocks.send(addSubscriber(moduleId, resultMsg), instanceId),
  pressMore: (instanceId: string, pressed: MorePress) =>
    recommendationBlocks.send(makeMorePressMessage(pressed), instanceId),
  refresh: (instanceId: string) => recommendationBlocks.send(refreshBlocksRecommendations(), instanceId),
  viewBlockRecs: (instanceId: string, blockId: RecsBlockId) =>
    recommendationBlocks.send(makeViewBlockRecsMessage(blockId), instanceId),
};

/** The same for code outside of an update function. */
export const deprecatedPublicApiRecommendations = {
  pressMore: (instanceId: string, pressed: MorePress): void =>
    recommendationBlocks.dispatch(makeMorePressMessage(pressed), instanceId),
  refresh: (instanceId: string): void =>
    recommendationBlocks.dispatch(refreshBlocksRecommendations(), instanceId),
  viewBlockRecs: (instanceId: string, blockId: RecsBlockId): void =>
    recommendationBlocks.dispatch(makeViewBlockRecsMessage(blockId), instanceId),
};

export const spawnRecommendationModule = (flags: RecsBlocksFlags) => recommendationBlocks.spawn(flags);
