import {landing} from './ids';
import type {LandingFlags} from './state';

/** Opens a landing page inside the app, if its host is allowed. */
export const makeSpawnLandingModuleEffect = (flags: LandingFlags) => landing.start({flags});
