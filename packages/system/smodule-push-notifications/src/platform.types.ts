import type {MarketingPushClient} from '@lmco/smodule-attribution';
import type {PushNotification} from '@lmco/smodule-root';

/** `denied` can still be asked for; after `blocked` only the phone's settings help; `unavailable` is a browser. */
export type PushPermission = 'granted' | 'denied' | 'blocked' | 'unavailable';

/** What becomes of a push while the app runs. */
export type PushStage = 'received' | 'showed' | 'opened';
export type TellPush = (stage: PushStage, push: PushNotification) => void;

export type PushPlatform = {
  /** A browser has neither pushes nor a permission for them. */
  readonly isSupported: boolean;
  readonly readPermission: () => Promise<PushPermission>;
  /** Asks the system's question. */
  readonly requestPermission: () => Promise<PushPermission>;
  readonly openSettings: () => Promise<void>;
  /** Under which the customer finds the pushes in the phone's settings, where it has such a list. */
  readonly createChannel: (name: string) => Promise<void>;
  /** Fails on phones without push services. */
  readonly getToken: () => Promise<string>;
  readonly watchToken: (onToken: (token: string) => void) => () => void;
  /** Pushes that come while the customer looks at the app. The system shows those for which `isShown` says so. */
  readonly watchPushes: (tell: TellPush, isShown: (push: PushNotification) => boolean) => () => void;
  /** Takes away all that the system still shows. */
  readonly dismissAll: () => Promise<void>;
  /** Tells of pressed pushes, where there are any. */
  readonly makePressClient: (tell: TellPush) => MarketingPushClient | undefined;
};
