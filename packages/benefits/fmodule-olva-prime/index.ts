export {OLVA_PRIME_MODAL} from './src/ids';
