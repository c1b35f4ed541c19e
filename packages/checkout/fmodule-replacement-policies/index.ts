export {MODAL_REPLACEMENT_POLICIES} from './src/ids';
