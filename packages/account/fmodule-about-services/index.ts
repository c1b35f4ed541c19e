export {MODAL_ABOUT_SERVICE_SCREEN_NAME} from './src/ids';
