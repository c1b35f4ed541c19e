export {EXIT_FROM_COMPANY_SCREENS} from './src/ids';
