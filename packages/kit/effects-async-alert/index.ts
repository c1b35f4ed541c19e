export {asyncAlert, asyncQuestion, makeAsyncAlertEffect} from './src/api';
