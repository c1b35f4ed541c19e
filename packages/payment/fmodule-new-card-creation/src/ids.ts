import type {Invoker} from '@lmco/core-runtime';
import {multiModule} from '@lmco/core-runtime';
import type {BoundCard} from '@lmco/fmodule-new-card';
import type {Msg} from './messages';
import type {State} from './state';

export const NEW_CARD_CREATION_SCREEN = 'NewCardCreationScreen';

export type Flags = {
  /** Hears of the card once the service has it. */
  readonly invoker: Invoker<BoundCard>;
  /** Hears that the screen has closed, with a card or without. */
  readonly leaveInvoker?: Invoker<undefined> | undefined;
  /** Hears of each card that couldn't be made. */
  readonly failureInvoker?: Invoker<undefined> | undefined;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [NEW_CARD_CREATION_SCREEN]: {readonly flags: Flags};
  }
}

export const cardCreation = multiModule<Msg, State, Flags>('fmodule-new-card-creation');
export const definitionId = cardCreation.moduleId;
