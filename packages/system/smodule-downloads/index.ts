export type {FileAnswer} from './src/api';
export {makeDownloadFileEffect} from './src/api';
export {SAVES_TO_DOWNLOADS} from './src/keep-file';
