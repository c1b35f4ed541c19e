import type {AnswerType, Effects, SpawnAnswer} from '@lmco/core-runtime';
import type {TipsTransferFlags} from './ids';
import {tipsTransfer} from './ids';

export const publicOrderTipsTransferApi = {
  /** Spawns the module at once, for views. */
  spawnModule: (flags: TipsTransferFlags): void => {
    void tipsTransfer.spawn(flags);
  },
  spawnModuleEffect: (flags: TipsTransferFlags, resultMsg?: AnswerType<SpawnAnswer>): Effects =>
    tipsTransfer.start(resultMsg ? {flags, resultMsg} : {flags}),
};
