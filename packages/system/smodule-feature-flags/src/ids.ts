import {singleModule} from '@lmco/core-runtime';
import type {FlagsSpawnFlags} from './api';
import type {Msg} from './messages';
import type {PublicState, State} from './state';

export const featureFlags = singleModule<Msg, PublicState, FlagsSpawnFlags, State>(
  'remote-feature-flags',
  'smodule',
);
export const instanceModuleId = featureFlags.id;
export const moduleId = featureFlags.moduleId;
