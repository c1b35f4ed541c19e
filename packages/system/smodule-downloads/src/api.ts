import type {AnswerType, Result} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';
import type {PathEntry} from '@lmco/smodule-http';

/** `path` is the URL of the file on the device, for `makeShareFileEffect`. */
export type DownloadedFile = {readonly path: string; readonly name: string};

/** A failure contains the status of the response, or 0 if the server couldn't be reached. */
export type FileAnswer<Extra = undefined> = Result<
  DownloadedFile & {readonly extra: Extra},
  {readonly status: number; readonly extra: Extra}
>;

export type DownloadRequest<Extra = undefined> = {
  /** A full URL, or an endpoint of our own server. Only our own server is told who the customer is. */
  readonly url: string | PathEntry;
  /** The name that the customer sees among their files. */
  readonly name: string;
  readonly extra?: Extra;
  readonly resultMsg: AnswerType<FileAnswer<NoInfer<Extra>>>;
};

export const effects = e.effects({DOWNLOAD: e.payload<DownloadRequest<unknown>>()}, 'smodule-downloads');

/** Downloads a file and stores it on the device. The customer doesn't see it until it is shared. */
export const makeDownloadFileEffect = <Extra = undefined>(request: DownloadRequest<Extra>) =>
  effects.DOWNLOAD(request as DownloadRequest<unknown>);
