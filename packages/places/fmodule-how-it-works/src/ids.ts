import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const definitionId = 'fmodule-how-it-works';

export const HOW_DRIVE_IN_WORKS_SCREEN = 'HOW_DRIVE_IN_WORKS_SCREEN';

export type Flags = {
  /** URL of a page with directions to the store. */
  readonly pickupInstruction?: string | null | undefined;
  readonly orderNumber?: string | undefined;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [HOW_DRIVE_IN_WORKS_SCREEN]: {readonly flags: Flags};
  }
}

export const howItWorks = multiModule<Msg, State, Flags>(definitionId);
