export {getShareFileModule} from '@lmco/core-device';
export {makeShareEffect, makeShareFileEffect} from './src/api';
export {setCopiedNotifier} from './src/copied';
export type {ShareFileError} from './src/share.types';
export {SHARE_FILE_ERROR} from './src/share.types';
