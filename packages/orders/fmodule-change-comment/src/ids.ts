import type {Invoker} from '@lmco/core-runtime';

export const CHANGE_COMMENT_SCREEN = 'CHANGE_COMMENT_SCREEN';

/** Maximum length of a comment in characters. */
export const MAX_LENGTH = 250;
export const INPUT_HEIGHT = 200;

export type ChangeCommentParams = {
  readonly shipmentNumber: string;
  /** The current comment of the order. */
  readonly comment: string;
  /** Receives the new comment once it is saved. */
  readonly invoker?: Invoker<string> | undefined;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [CHANGE_COMMENT_SCREEN]: ChangeCommentParams & {readonly screenTestID?: string};
  }
}
