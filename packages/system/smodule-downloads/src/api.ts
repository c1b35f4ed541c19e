import type {AnswerType, Result} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';
import type {PathEntry} from '@lmco/smodule-http';

/** `path` is the file's address on the device, for `makeShareFileEffect`. */
export type KeptFile = {readonly path: string; readonly name: string};

/** A failure says what the service answered; 0 when it couldn't be reached. */
export type FileAnswer<Extra = undefined> = Result<
  KeptFile & {readonly extra: Extra},
  {readonly status: number; readonly extra: Extra}
>;

export type DownloadRequest<Extra = undefined> = {
  /** A whole address, or an endpoint of our own service. Only ours learns who asks. */
  readonly url: string | PathEntry;
  /** As the customer finds it among their files. */
  readonly name: string;
  readonly extra?: Extra;
  readonly resultMsg: AnswerType<FileAnswer<NoInfer<Extra>>>;
};

export const effects = e.effects({DOWNLOAD: e.payload<DownloadRequest<unknown>>()}, 'smodule-downloads');

/** Fetches a file and keeps it on the device. Nobody sees it yet: it is then shared. */
export const makeDownloadFileEffect = <Extra = undefined>(request: DownloadRequest<Extra>) =>
  effects.DOWNLOAD(request as DownloadRequest<unknown>);
