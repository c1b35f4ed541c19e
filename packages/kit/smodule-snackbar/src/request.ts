import type {Message} from '@lmco/core-runtime';
import type {LeftViewProps} from '@lmco/dsgn-sstm/views';

/** A small picture before the text. */
export type SnackbarLeftView = Pick<LeftViewProps, 'icon' | 'image'> & {
  readonly type: NonNullable<LeftViewProps['type']>;
};

/** A press sends `msg` to the module and closes the snackbar. */
export type SnackbarButton = {
  readonly text: string;
  readonly msg: Message;
  readonly moduleId: string;
};

export type SnackbarRequest = {
  /** Can be empty if there is a title. */
  readonly text: string;
  readonly title?: string;
  readonly leftView?: SnackbarLeftView;
  readonly isAlignCenter?: boolean;
  /** Shows the snackbar only after screen transitions have ended. */
  readonly runAfterInteractions?: boolean;
  readonly announceWithDelay?: boolean;
  readonly buttons?: readonly SnackbarButton[];
  readonly options?: {
    /** How long the snackbar stays, in milliseconds. */
    readonly timeout?: number;
    /** Delay after the transitions, in milliseconds. */
    readonly afterInteractionsDelayMs?: number;
  };
};

/** In milliseconds, enough to read two lines. */
const DEFAULT_TIMEOUT = 5000;

export const getTimeout = ({options}: SnackbarRequest): number => options?.timeout ?? DEFAULT_TIMEOUT;

const getFullText = ({title = '', text}: SnackbarRequest): string =>
  `${title}\n${text}`.replace(/\u00a0/g, ' ');

/** Whether both have the same text. A repeated snackbar isn't added: the visible one stays longer instead. */
export const haveSameText = (a: SnackbarRequest, b: SnackbarRequest): boolean =>
  getFullText(a) === getFullText(b);
