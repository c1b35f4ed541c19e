import {untrack} from '@lmco/core-runtime';
import {publicHttpApi} from '@lmco/smodule-http';
import type {ChangeText, RequestOptions} from '@lmco/smodule-order-change';
import {OrderChangeModule} from '@lmco/smodule-order-change';
import {makeAnalyticsHandlers} from './analytics';
import type {ChangePhoneParams} from './ids';
import {CHANGE_PHONE_NUMBER_SCREEN, PHONE_NUMBER_EMPTY_LENGTH, PHONE_NUMBER_VALID_LENGTH} from './ids';
import {changePhonePath, getFailureText} from './server';
import {t} from './texts';

export type ChangePhoneState = {
  /** Digits only, starting with the country code 7. */
  readonly phone: string;
  readonly error?: string | undefined;
  readonly isSaving: boolean;
};

const COUNTRY_CODE = '7';

/** Returns the same digits for "+7 916 123-45-67", "89161234567" and "9161234567". */
const normalizePhone = (phone: string): string => {
  const digits = phone.replace(/\D/g, '');
  return (
    COUNTRY_CODE + (digits.length === PHONE_NUMBER_VALID_LENGTH ? digits.slice(1) : digits.replace(/^7$/, ''))
  );
};

const validatePhone = ({length}: string): string | undefined => {
  if (length <= PHONE_NUMBER_EMPTY_LENGTH) return t('errors.empty');
  return length === PHONE_NUMBER_VALID_LENGTH ? undefined : t('errors.wrongFormat');
};

export class ChangePhoneNumberModule extends OrderChangeModule<ChangePhoneParams> {
  static override readonly moduleName = 'change-phone';

  protected readonly screen = CHANGE_PHONE_NUMBER_SCREEN;
  protected readonly t = (key: ChangeText) => t(key);
  protected readonly getFailureText = getFailureText;
  private readonly events = makeAnalyticsHandlers(this);
  private readonly first = normalizePhone(this.flags.phone);
  protected previousValue = validatePhone(this.first) ? undefined : `+${this.first}`;
  readonly isAvailable = this.flags.isAvailable ?? true;

  override readonly state = this.createSignal<ChangePhoneState>({phone: this.first, isSaving: false});

  constructor(flags: ChangePhoneParams) {
    super(flags);
    this.events.requestChangePhoneNumberAvailability(this.isAvailable);
  }

  isChanged(): boolean {
    return this.isOutcomeUnknown || `+${untrack(this.state).phone}` !== this.previousValue;
  }

  /** Receives the digits after the "+7": ten, or fewer while the customer is typing. */
  readonly changePhone = (digits: string): void => {
    if (!untrack(this.state).isSaving) this.state.set({phone: COUNTRY_CODE + digits, isSaving: false});
  };

  /** Shows an error if the entered text isn't a Russian phone number. */
  readonly showInvalidPhone = (): void => {
    this.state.set({...untrack(this.state), error: t('errors.wrongFormat')});
  };

  protected async send(): Promise<boolean> {
    const {phone} = untrack(this.state);
    const error = validatePhone(phone);
    if (error) {
      this.state.set({phone, error, isSaving: false});
      return false;
    }
    if (!this.isChanged()) return true;
    this.state.set({phone, isSaving: true});
    const isSaved = await this.write(`+${phone}`);
    this.state.set({phone, isSaving: false});
    if (isSaved) this.events.phoneNumberChanged();
    return isSaved;
  }

  protected makeRequest(phone: string, asking: RequestOptions) {
    return publicHttpApi.patch({
      path: changePhonePath(this.flags.shipmentNumber),
      data: {phone},
      ...asking,
    });
  }

  /** Whether there is a change to save. An incomplete number isn't saved. */
  hasChangesToSave(): boolean {
    return this.isOutcomeUnknown || (this.isChanged() && !validatePhone(untrack(this.state).phone));
  }
}
