export {SPEND_OLVA_LOYALTY_BONUSES_SCREEN_NAME} from './src/ids';
