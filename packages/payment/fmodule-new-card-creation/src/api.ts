import type {AnswerType, Effects, SpawnAnswer} from '@lmco/core-runtime';
import type {Flags} from './ids';
import {cardCreation} from './ids';

export const publicNewCardCreationApi = {
  spawnModuleEffect: (flags: Flags, resultMsg: AnswerType<SpawnAnswer>): Effects =>
    cardCreation.start({flags, resultMsg}),
};
