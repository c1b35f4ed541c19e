import {TurboModuleRegistry} from 'react-native';

/**
 * Whether the build contains the map's native code. Without it the app shows no maps, but everything else
 * works.
 */
export const isMapBuiltIn = (): boolean => TurboModuleRegistry.get('MLRNMapViewModule') !== null;
