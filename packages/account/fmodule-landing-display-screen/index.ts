export {makeSpawnLandingModuleEffect} from './src/api';
export {definitionId, LANDING_DISPLAY_SCREEN} from './src/ids';
export {moduleDefinition} from './src/module';
