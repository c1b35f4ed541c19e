export {NewEntryPointsConfig} from './src/config';
export {makeTrackRetailerEntryClickedEffect} from './src/events';
export {definitionId, publicEntryPoints, refreshEntryPoints} from './src/ids';
