export {getShareFileModule} from '@lmco/core-device';
export type {ShareFileRequest} from './src/api';
export {makeShareEffect, makeShareFileEffect} from './src/api';
export {setCopiedTeller} from './src/copied';
export type {ShareContent, ShareFileError, ShareOptions} from './src/share.types';
export {SHARE_FILE_ERROR} from './src/share.types';
