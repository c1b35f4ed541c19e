import type {Result} from '@lmco/core-runtime';

export type ShareContent = {
  readonly message?: string;
  readonly url?: string;
  readonly title?: string;
};

export type ShareOptions = Readonly<Record<string, unknown>>;

export type SharedFileContent = {
  /** The address of the file. */
  readonly path: string;
  readonly message?: string;
};

export const SHARE_FILE_ERROR = {
  MODULE_NOT_FOUND: 'MODULE_NOT_FOUND',
  OPENING_FAILED: 'OPENING_FAILED',
} as const;

export type ShareFileError = (typeof SHARE_FILE_ERROR)[keyof typeof SHARE_FILE_ERROR];

export type Sharing = {
  /** Whatever the person does in the sheet, cancelling included, is a good end. */
  readonly share: (content: ShareContent, options?: ShareOptions) => Promise<void>;
  readonly shareFile: (
    content: SharedFileContent,
    options?: ShareOptions,
  ) => Promise<Result<unknown, ShareFileError>>;
};

/** The content as one text, for places that take nothing else. */
export const toText = ({message, url}: ShareContent): string =>
  url === undefined || message?.includes(url) ? (message ?? '') : [message, url].filter(Boolean).join('\n');
