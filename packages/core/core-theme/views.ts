export {createDeprecatedTypo} from './src/views/deprecated-typo';
export {DeviceMetricsProvider} from './src/views/device-readings';
export {ThemeProvider} from './src/views/theme-provider';
