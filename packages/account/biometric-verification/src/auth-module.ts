import {Config} from '@lmco/core-config';
import {BaseModule, getSharedInstance, untrack} from '@lmco/core-runtime';
import {delay} from '@lmco/core-utils';
import {BIOMETRIC_AUTH, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import type {BiometryError} from './errors';
import {isJWTError, isTSLError, safeParseError} from './errors';
import {BIOMETRIC_AUTH_ID} from './ids';

export type BiometryState = {
  /** The current step, or an empty string when the customer is verified. */
  readonly debugInfo: string;
  readonly isVerified: boolean;
  readonly error?: BiometryError | undefined;
};

const NOT_VERIFIED: BiometryState = {debugInfo: '', isVerified: false};

const SIMULATED_INIT_MS = 2500;
const SIMULATED_CHECK_MS = 1500;

/**
 * Verifies the customer's age by their face. Phones have no SDK for it yet, so it isn't offered to customers.
 * Developers and tests use a simulation that accepts everyone, which must never run for customers.
 */
export class BiometricAuthModule extends BaseModule {
  static override readonly moduleName = BIOMETRIC_AUTH_ID;

  static get shared(): BiometricAuthModule {
    return getSharedInstance(BiometricAuthModule);
  }

  override readonly state = this.createSignal(NOT_VERIFIED);
  isNativeModuleReady = Config.IS_DEV_ENV || Config.IS_AUTOTEST;
  needUpdadeJWT: boolean | undefined;
  /** For tests: each flag makes its step fail once. */
  isInitSdkError = false;
  isVerifyBioError = false;
  /** Incremented when a customer signs out, so that a running verification can notice it. */
  private customer = 0;

  constructor() {
    super(undefined, BIOMETRIC_AUTH_ID);
  }

  get isEnabled(): boolean {
    if (!this.isNativeModuleReady) return false;
    const [{enabled}, track] = publicFeatureFlagsApi.getFeatureState(BIOMETRIC_AUTH);
    this.processFx([track]);
    return enabled;
  }

  async performVerificationProcess(retries = 1): Promise<void> {
    if (!this.isNativeModuleReady) return;
    const {customer} = this;
    const hasLeft = () => customer !== this.customer;
    this.changeState({debugInfo: 'Начало', isVerified: false, error: undefined});
    try {
      // A real SDK would need certificates, a token and a session here. The simulation doesn't.
      for (const debugInfo of ['Запрос сертификатов', 'Запрос jwt', 'Инициализация СДК'])
        this.changeState({debugInfo});
      await this.initializeSdk();
      if (hasLeft()) return;
      for (const debugInfo of ['Запрос сессии', 'Старт верификации биометрии']) this.changeState({debugInfo});
      await this.startVerification();
      if (hasLeft()) return;
      this.changeState({debugInfo: 'Финиш'});
      this.handleSuccessResult();
      this.changeState({debugInfo: ''});
    } catch (thrown) {
      if (hasLeft()) return;
      const error = safeParseError(thrown);
      const isOfToken = isJWTError(error);
      const isPassing = isOfToken || isTSLError(error);
      if (isPassing) this.needUpdadeJWT = isOfToken;
      if (isPassing && retries > 0) void this.performVerificationProcess(retries - 1);
      else this.handleErrorResult(error);
    }
  }

  async initializeSdk(): Promise<void> {
    await delay(SIMULATED_INIT_MS);
    if (!this.isInitSdkError) return;
    this.isInitSdkError = false;
    throw new Error('NetworkException: {"code": "EBS-010302", "message": "Идентификатор сессии не найден"}');
  }

  async startVerification(): Promise<void> {
    await delay(SIMULATED_CHECK_MS);
    if (!this.isVerifyBioError) return;
    this.isVerifyBioError = false;
    throw new Error(
      'VerificationFlowException: {"code": "EBS-010104", "message": "Время жизни сессии истекло"}',
    );
  }

  handleSuccessResult(): void {
    this.changeState({isVerified: true});
  }

  handleErrorResult(error: BiometryError): void {
    this.changeState({error});
  }

  /** Called when the customer has signed out. A running verification doesn't count for the next customer. */
  customerLeft(): void {
    this.customer += 1;
    this.needUpdadeJWT = undefined;
    this.state.set(NOT_VERIFIED);
  }

  private changeState(change: Partial<BiometryState>): void {
    this.state.set({...untrack(this.state), ...change});
  }
}
