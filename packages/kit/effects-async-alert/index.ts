export {asyncAlert, makeAsyncAlertEffect} from './src/api';
