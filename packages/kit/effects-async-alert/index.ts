export type {AlertButton, AlertButtonStyle, AlertOptions, AlertRequest} from './src/alert.types';
export type {AnsweringButton} from './src/api';
export {asyncAlert, makeAsyncAlertEffect} from './src/api';
