import type {MessageOf} from '@lmco/core-runtime';
import {lateModule, m} from '@lmco/core-runtime';
import type {RegistrationResult} from '@lmco/smodule-loyalties';
import type {EntryIntent, OLVA_LOYALTY_ENTRY_POINT} from './entry';
import type {HubState, TermId} from './state';

export const OLVA_LOYALTY_REGISTRATION_MODAL = 'OLVA_LOYALTY_REGISTRATION_MODAL';
export const OLVA_LOYALTY_OLVA_ID_AUTH = 'OLVA_LOYALTY_OLVA_ID_AUTH';

/** Each screen of the registration passes on what the customer came for. */
export type Flags = {readonly intent: EntryIntent};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [OLVA_LOYALTY_REGISTRATION_MODAL]: {readonly flags: Flags};
    readonly [OLVA_LOYALTY_OLVA_ID_AUTH]: {readonly flags: Flags};
  }
}

export type RegistrationScreen =
  typeof OLVA_LOYALTY_ENTRY_POINT | typeof OLVA_LOYALTY_REGISTRATION_MODAL | typeof OLVA_LOYALTY_OLVA_ID_AUTH;

/** What the customer came for, and the current screen, which the next one replaces. */
export type PendingEntry = Flags & {readonly from: RegistrationScreen};

export const hubMsgs = m.messages({
  openNextStep: m.payload<PendingEntry>(),
  /** The entry screen is gone, so a late response must not open anything. */
  left: m.payload('void'),
  joined: m.payload<PendingEntry>(),
  /** The form was closed without joining. */
  givenUp: m.payload<EntryIntent>(),
  signedIn: m.payload<{readonly extra?: unknown}>(),
  loyaltiesChanged: m.payload('void'),
  loyaltiesReloaded: m.payload<undefined>(),
  tapSupport: m.payload('void'),
});
export type HubMsg = MessageOf<typeof hubMsgs>;

/** Decides which screen opens for a customer who asks for their bonuses. */
export const hub = lateModule<HubMsg, HubState>('olva-loyalty-entry-point', 'smodule');

export const formMsgs = m.messages({
  SHEET_FOCUSED: m.payload('void'),
  UPDATE_TERM_VALUE: m.payload<{readonly id: TermId; readonly isChecked: boolean}>(),
  REGISTER_IN_OLVA_LOYALTY: m.payload('void'),
  registrationAnswered: m.payload<RegistrationResult>(),
  FINISH_REGISTRATION_STEP: m.payload('void'),
  /** Loads the texts again, because customers can't agree to terms that they can't read. */
  loadTerms: m.payload('void'),
  OPEN_REGISTRATION_PERSONAL_AGREEMENT_LINK: m.payload('void'),
  OPEN_REGISTRATION_PERSONAL_DATA_PROCESSING_LINK: m.payload('void'),
  OPEN_REGISTRATION_MARKETING_AGREEMENT_LINK: m.payload('void'),
});
export type FormMsg = MessageOf<typeof formMsgs>;

export const bankIdMsgs = m.messages({
  focused: m.payload('void'),
  blurred: m.payload('void'),
  loyaltiesChanged: m.payload('void'),
  tapAttach: m.payload('void'),
  close: m.payload('void'),
});
export type BankIdMsg = MessageOf<typeof bankIdMsgs>;
