import type {Message} from '@lmco/core-runtime';
import type {IconName, SurfaceColorToken, TextColorToken} from '@lmco/dsgn-sstm';
import type {ImageSourcePropType} from 'react-native';

export type SnackbarLeftView =
  | {readonly type: 'icon'; readonly icon: {readonly name: IconName; readonly color?: TextColorToken}}
  | {
      readonly type: 'image';
      readonly image: {
        readonly source: ImageSourcePropType;
        readonly backgroundColor?: SurfaceColorToken;
        readonly rounding?: number;
      };
    };

/** A press sends the message to the module and closes the snackbar. */
export type SnackbarButton = {
  readonly text: string;
  readonly msg: Message;
  readonly moduleId: string;
};

export type SnackbarRequest = {
  /** May be empty when there is a title. */
  readonly text: string;
  readonly title?: string;
  readonly leftView?: SnackbarLeftView;
  readonly isAlignCenter?: boolean;
  /** Shows only when screen transitions have ended. */
  readonly runAfterInteractions?: boolean;
  readonly announceWithDelay?: boolean;
  readonly buttons?: readonly SnackbarButton[];
  readonly options?: {
    /** Milliseconds on the screen. */
    readonly timeout?: number;
    /** Milliseconds to wait after the transitions. */
    readonly afterInteractionsDelayMs?: number;
  };
};

/** The same words twice say nothing more, so the one that shows already just stays longer. */
export const sayTheSame = (a: SnackbarRequest, b: SnackbarRequest): boolean =>
  a.text === b.text && a.title === b.title;
