export {BiometricAuthModule} from './src/auth-module';
export {AUXILIARY_BIOMETRY_SCREENS, BIOMETRY_SCREENS} from './src/ids';
export {biometryTutorialScreenModuleApi} from './src/tutorial-module';
