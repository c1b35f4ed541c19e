export {REGISTERED_CARD_MODAL} from './src/ids';
