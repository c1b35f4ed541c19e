import {profileRemoval} from './ids';

/** Starts the removal of the account. The customer is asked for a confirmation first. */
export const spawnModule = profileRemoval.spawn;

export const makeSpawnModuleEffect = () => profileRemoval.start();
