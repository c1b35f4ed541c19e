import {profileRemoval} from './ids';

/** Begins with the question whether the customer means it. */
export const spawnModule = profileRemoval.spawn;

export const makeSpawnModuleEffect = () => profileRemoval.start();
