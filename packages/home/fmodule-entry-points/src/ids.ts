import type {AnswerType, SpawnAnswer} from '@lmco/core-runtime';
import {asModuleId, makeDispatchEffect, multiModule, none} from '@lmco/core-runtime';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {EntryPointsPublicState, State} from './state';

export const entryPoints = multiModule<Msg, EntryPointsPublicState, undefined, State>('fmodule-entry-points');
export const definitionId = entryPoints.moduleId;

export const publicEntryPoints = {
  /** Starts an instance. The screen that calls this also has to end it. */
  spawn: ({resultMsg}: {readonly resultMsg: AnswerType<SpawnAnswer>}) => entryPoints.start({resultMsg}),
};

/** Call it when the store or the customer has changed. */
export const refreshEntryPoints = (instanceId: string | null | undefined) =>
  instanceId ? makeDispatchEffect(msgs.refresh(), asModuleId<Msg>(instanceId)) : none();
