export type {FileAnswer} from './src/api';
export {makeDownloadFileEffect} from './src/api';
export {KEEPS_DOWNLOADS} from './src/keep-file';
