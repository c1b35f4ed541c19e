export {CREATE_B2B_REQUISITES_SCREEN_NAME} from './src/ids';
