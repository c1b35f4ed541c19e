import type {AnswerType, Result} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';
import type {ShareContent, SharedFileContent, ShareFileError, ShareOptions} from './share.types';

export type ShareFileRequest = SharedFileContent & {
  readonly resultMsg?: AnswerType<Result<unknown, ShareFileError>>;
};

export const effects = e.effects(
  {
    SHARE: e.payload<{readonly content: ShareContent; readonly options?: ShareOptions}>(),
    SHARE_FILE: e.payload<{readonly content: ShareFileRequest; readonly options: ShareOptions}>(),
  },
  'effects-share',
);

export const makeShareEffect = (content: ShareContent, options?: ShareOptions) =>
  effects.SHARE({content, options});

export const makeShareFileEffect = (content: ShareFileRequest, options: ShareOptions = {}) =>
  effects.SHARE_FILE({content, options});
