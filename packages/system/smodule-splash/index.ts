export {publicSplashApi, Splash, SplashModule, spawnSplashModule} from './src/api';
export {makeHideSplashScreen} from './src/effects';
export {moduleId} from './src/module';
export {appTimes} from './src/times';
