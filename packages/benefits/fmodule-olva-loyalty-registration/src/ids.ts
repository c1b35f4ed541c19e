import type {MessageOf} from '@lmco/core-runtime';
import {lateModule, m, multiModule} from '@lmco/core-runtime';
import type {RegistrationResult} from '@lmco/smodule-loyalties';
import type {EntryIntent, OLVA_LOYALTY_ENTRY_POINT} from './entry';
import type {BankIdState, FormState, HubState, TermId} from './state';

export const OLVA_LOYALTY_REGISTRATION_MODAL = 'OLVA_LOYALTY_REGISTRATION_MODAL';
export const OLVA_LOYALTY_OLVA_ID_AUTH = 'OLVA_LOYALTY_OLVA_ID_AUTH';

/** Each screen of the way hands on what the customer came for. */
export type Flags = {readonly intent: EntryIntent};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [OLVA_LOYALTY_REGISTRATION_MODAL]: {readonly flags: Flags};
    readonly [OLVA_LOYALTY_OLVA_ID_AUTH]: {readonly flags: Flags};
  }
}

export type Step =
  typeof OLVA_LOYALTY_ENTRY_POINT | typeof OLVA_LOYALTY_REGISTRATION_MODAL | typeof OLVA_LOYALTY_OLVA_ID_AUTH;

/** A customer on the way, and the screen of it that shows: the next one takes its place. */
export type Traveller = Flags & {readonly from: Step};

export const hubMsgs = m.messages({
  goOn: m.payload<Traveller>(),
  /** The screen without a view is gone: whatever comes late leads nobody away. */
  left: m.payload('void'),
  joined: m.payload<Traveller>(),
  /** The form was closed without joining. */
  givenUp: m.payload<EntryIntent>(),
  signedIn: m.payload<{readonly extra?: unknown}>(),
  loyaltiesChanged: m.payload('void'),
  refetched: m.payload<undefined>(),
  tapSupport: m.payload('void'),
});
export type HubMsg = MessageOf<typeof hubMsgs>;

/** Knows where to lead whoever asks for bonuses. */
export const hub = lateModule<HubMsg, HubState>('olva-loyalty-entry-point', 'smodule');

export const formMsgs = m.messages({
  SHEET_FOCUSED: m.payload('void'),
  UPDATE_TERM_VALUE: m.payload<{readonly id: TermId; readonly isChecked: boolean}>(),
  REGISTER_IN_OLVA_LOYALTY: m.payload('void'),
  registrationAnswered: m.payload<RegistrationResult>(),
  FINISH_REGISTRATION_STEP: m.payload('void'),
  /** Nobody agrees to what they can't read. */
  loadTerms: m.payload('void'),
  OPEN_REGISTRATION_PERSONAL_AGREEMENT_LINK: m.payload('void'),
  OPEN_REGISTRATION_PERSONAL_DATA_PROCESSING_LINK: m.payload('void'),
  OPEN_REGISTRATION_MARKETING_AGREEMENT_LINK: m.payload('void'),
});
export type FormMsg = MessageOf<typeof formMsgs>;

/** The form in which a customer joins. */
export const registrationForm = multiModule<FormMsg, FormState, Flags>('olva-loyalty-registration');

export const bankIdMsgs = m.messages({
  focused: m.payload('void'),
  blurred: m.payload('void'),
  loyaltiesChanged: m.payload('void'),
  tapAttach: m.payload('void'),
  close: m.payload('void'),
});
export type BankIdMsg = MessageOf<typeof bankIdMsgs>;

/** Says what the bank's id is needed for, and attaches it. */
export const bankIdSheet = multiModule<BankIdMsg, BankIdState, Flags>('olva-loyalty-olva-id-auth');
