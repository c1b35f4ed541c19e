export {RingButton} from './src/views/ring-button';
