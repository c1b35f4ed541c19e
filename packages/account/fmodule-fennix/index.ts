export {FENNIX_SCREEN} from './src/ids';
