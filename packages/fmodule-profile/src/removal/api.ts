import type {Effect, ModuleHandle} from '@lmco/core-runtime';
import {getSupervisor, makeSpawnEffect} from '@lmco/core-runtime';
import {MODULE_ID} from './ids';

/** Begins with the question whether the customer means it. */
export const spawnModule = (): ModuleHandle => getSupervisor().spawn(MODULE_ID)[1];

export const makeSpawnModuleEffect = (): Effect => makeSpawnEffect({moduleId: MODULE_ID});
