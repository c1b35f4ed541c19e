import {genModuleId} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {PublicState} from './state';

export const moduleId = 'remote-feature-flags';
export const uniqId = 'smodule';
export const instanceModuleId = genModuleId<Msg, PublicState>(moduleId, uniqId);
