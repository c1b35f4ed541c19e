export {spawnThankYouModule, ThankYouPageScreens, thankYouModuleId} from './src/ids';
