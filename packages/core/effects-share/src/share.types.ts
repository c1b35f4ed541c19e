import type {Result} from '@lmco/core-runtime';

export type ShareContent = {
  readonly message?: string;
  readonly url?: string;
  readonly title?: string;
};

export type ShareOptions = Readonly<Record<string, unknown>>;

export type SharedFileContent = {
  /** URL of the file. */
  readonly path: string;
  readonly message?: string;
};

export const SHARE_FILE_ERROR = {
  MODULE_NOT_FOUND: 'MODULE_NOT_FOUND',
  OPENING_FAILED: 'OPENING_FAILED',
} as const;

export type ShareFileError = (typeof SHARE_FILE_ERROR)[keyof typeof SHARE_FILE_ERROR];

export type Sharing = {
  /** Resolves whatever the customer does in the share sheet, even if they cancel. */
  readonly share: (content: ShareContent, options?: ShareOptions) => Promise<void>;
  readonly shareFile: (
    content: SharedFileContent,
    options?: ShareOptions,
  ) => Promise<Result<unknown, ShareFileError>>;
};

/** Returns the content as one text, for targets that only accept text. */
export const toText = ({message, url}: ShareContent): string =>
  url === undefined || message?.includes(url) ? (message ?? '') : [message, url].filter(Boolean).join('\n');
