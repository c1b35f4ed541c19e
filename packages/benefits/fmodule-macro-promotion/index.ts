export {MACRO_PROMOTION_SCREEN_NAME} from './src/ids';
