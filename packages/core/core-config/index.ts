export type {BuildConfig} from './src/build-config';
export {Config, FinalConfig} from './src/config';
