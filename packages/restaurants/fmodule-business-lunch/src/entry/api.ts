import type {AnswerType, Effects, SpawnAnswer} from '@lmco/core-runtime';
import type {EntrypointFlags} from '../ids';
import {comboEntrypoint} from '../ids';
import {msgs} from './messages';

/** The shelf of combos. Each screen that shows it starts its own instance, and ends it. */
export const comboEntrypointPublicApi = {
  spawn: <Extra>(request: {
    readonly resultMsg: AnswerType<SpawnAnswer<Extra>>;
    readonly extra: Extra;
    readonly flags: EntrypointFlags;
  }): Effects => comboEntrypoint.start(request),
  setIsOnScreen: (instanceId: string, isOnScreen: boolean): Effects =>
    comboEntrypoint.send(msgs.setIsOnScreen(isOnScreen), instanceId),
  refresh: (instanceId: string): Effects => comboEntrypoint.send(msgs.refresh(), instanceId),
};
