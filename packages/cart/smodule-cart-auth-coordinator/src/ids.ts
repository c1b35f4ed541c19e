import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {PublicState, State} from './state';

export const coordinator = lateModule<Msg, PublicState, undefined, State>(
  'smodule-cart-auth-coordinator',
  'bundle-cart',
);
export const moduleDefId = coordinator.moduleId;
export const instanceModuleId = coordinator.id;
export const spawnCartAuthCoordinator = coordinator.spawn;
