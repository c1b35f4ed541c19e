import type {Invoker} from '@lmco/core-runtime';
import {multiModule} from '@lmco/core-runtime';
import type {BoundCard} from '@lmco/fmodule-new-card';
import type {Msg} from './messages';
import type {State} from './state';

export const NEW_CARD_CREATION_SCREEN = 'NewCardCreationScreen';

export type Flags = {
  /** Receives the card after the server has saved it. */
  readonly invoker: Invoker<BoundCard>;
  /** Receives a message when the screen has closed, with or without a card. */
  readonly leaveInvoker?: Invoker<undefined> | undefined;
  /** Receives a message each time that a card couldn't be added. */
  readonly failureInvoker?: Invoker<undefined> | undefined;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [NEW_CARD_CREATION_SCREEN]: {readonly flags: Flags};
  }
}

export const cardCreation = multiModule<Msg, State, Flags>('fmodule-new-card-creation');
export const definitionId = cardCreation.moduleId;
