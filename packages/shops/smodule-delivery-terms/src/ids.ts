import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const dcsStorage = lateModule<Msg, State>('dcs/shared-storage', 'smodule');

export const moduleIds = {
  moduleId: dcsStorage.moduleId,
  moduleUniqId: dcsStorage.uniqId,
  instanceId: dcsStorage.id,
} as const;
