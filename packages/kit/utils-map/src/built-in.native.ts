import {TurboModuleRegistry} from 'react-native';

/** A build without the map's native side shows no maps; all else works. */
export const isMapBuiltIn = (): boolean => TurboModuleRegistry.get('MLRNMapViewModule') !== null;
