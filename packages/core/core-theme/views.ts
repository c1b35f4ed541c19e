export {createDeprecatedTypo} from './src/views/deprecated-typo';
export {DeviceReadingsProvider} from './src/views/device-readings';
export type {ThemeProviderProps} from './src/views/theme-provider';
export {ThemeProvider} from './src/views/theme-provider';
