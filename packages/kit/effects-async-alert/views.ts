export {AlertHost} from './src/views/alert-host';
