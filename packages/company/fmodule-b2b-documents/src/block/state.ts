import type {OrderDocument} from './server';

export type Data = {
  readonly documents: readonly OrderDocument[];
  /** Links of the documents that are being downloaded. */
  readonly downloadableDocuments: ReadonlySet<string>;
  /** Whether the last file was saved to the device's downloads. */
  readonly isFileSaved: boolean;
};

export const StateType = {
  IDLE: 'IDLE',
  LOADING: 'LOADING',
  READY: 'READY',
  FILE_DOWNLOAD: 'FILE_DOWNLOAD',
} as const;

export type State =
  /** `IDLE`: the documents failed to load. */
  | {readonly type: 'IDLE' | 'LOADING'; readonly data?: undefined}
  | {readonly type: 'READY' | 'FILE_DOWNLOAD'; readonly data: Data};

export const idle: State = {type: StateType.IDLE};
export const makeLoading = (): State => ({type: StateType.LOADING});
export const makeReady = (data: Data): State => ({type: StateType.READY, data});
export const makeFileDownload = (data: Data): State => ({type: StateType.FILE_DOWNLOAD, data});

export const makeStateWithDocuments = (data: Data): State =>
  data.downloadableDocuments.size > 0 ? makeFileDownload(data) : makeReady(data);
