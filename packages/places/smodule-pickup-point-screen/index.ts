export {deeplinkHandler} from './src/deeplink';
