export type {BiometryState} from './src/auth-module';
export {BiometricAuthModule} from './src/auth-module';
export type {TutorialFlags, TutorialVariant} from './src/ids';
export {AUXILIARY_BIOMETRY_SCREENS, BIOMETRY_SCREENS} from './src/ids';
export {biometryTutorialScreenModuleApi} from './src/tutorial-module';
