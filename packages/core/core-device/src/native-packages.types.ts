import type {ComponentType, ReactNode, Ref} from 'react';
import type {RefreshControlProps, ViewStyle} from 'react-native';
import type {AppSystemInfo} from './app-system-info.types';

export type NativePackage<Module> = {readonly version: string; readonly module: Module};
export type NativeView<Props> = {readonly version: string; readonly component?: ComponentType<Props>};

export type Keychain = {
  readonly getCredentials: (key: string) => Promise<{readonly password: string} | undefined>;
  readonly setCredentials: (key: string, user: string, password: string) => Promise<void>;
  readonly removeCredentials: (key: string) => Promise<void>;
};

export type LaunchArguments = Readonly<Record<string, unknown>> & {
  readonly inner?: Readonly<Record<string, unknown>>;
};

export type SmsRetrieverModule = {
  /** The hash by which the phone matches a message to the app. */
  readonly initAndGetHash: () => Promise<string>;
  readonly startListening: () => void;
  readonly stopListening: () => void;
  readonly addListener: (
    event: 'receiveSMS',
    listener: (message: {readonly otp?: string}) => void,
  ) => {readonly remove: () => void};
};

/** Settings that an earlier app left on the phone. */
export type PreferenceFile = {
  readonly readAll: () => Promise<Readonly<Record<string, unknown>>>;
  readonly removeAll: () => Promise<void>;
};

export type SharedFile = {readonly path: string; readonly message?: string};

export type PickMedia = {readonly mediaType: 'photo' | 'video' | 'mixed'; readonly selectionLimit: number};
export type PickedMedia = {
  readonly uri: string;
  readonly type?: string;
  readonly fileName?: string;
  readonly fileSize?: number;
};

export type ClickstreamProfile = {
  readonly email: string | null;
  readonly phone: string | null;
  readonly olvaUUID: string | null;
  readonly olvaSUB: string | null;
};

export type ClickstreamModule = {
  readonly isAvailable: () => Promise<boolean>;
  readonly init: (config: Readonly<Record<string, unknown>>) => Promise<void>;
  readonly sendEvent: (name: string, properties: Readonly<Record<string, unknown>>) => Promise<void>;
  readonly setProfile: (profile: ClickstreamProfile) => Promise<void>;
  readonly collectDeeplink: (url: string) => Promise<void>;
  readonly setDistributor: (name: string) => Promise<void>;
};

/** By what the service knows that a sign-in at the bank was asked for by this app. */
export type OlvaIdVerifyParams = {readonly nonce: string};

export type OlvaIdRequest = OlvaIdVerifyParams & {
  /** Where the bank sends the customer back, under the app's own scheme. */
  readonly redirectUrl: string;
};

/** How the customer came back from the bank. */
export type OlvaIdReturn = {
  readonly isSuccess: boolean;
  readonly url: string;
  readonly authCode?: string;
  readonly errorCode?: string;
  readonly errorDescription?: string;
};

/** The sign-in with the bank's id: the bank's own kit, or the app's client for the bank's page. */
export type SavingsModule = {
  readonly init: (options?: unknown) => Promise<void>;
  readonly setUrl: (url: string) => void;
  readonly getVerifyParams: () => Promise<OlvaIdVerifyParams>;
  /** Ends when the customer is in the app again. What came of it, the listener hears. */
  readonly loginWithSavingsID: (request: OlvaIdRequest) => Promise<void>;
  readonly loginWithSavingsIDToWebView: (request: OlvaIdRequest) => Promise<void>;
  /** One listener at a time. The result ends the listening. */
  readonly addListener: (listener: (result: OlvaIdReturn) => void) => () => void;
  readonly addSIDEventListener: (listener: (event: unknown) => void) => {readonly remove: () => void};
  readonly goToPartnerSSO: (partner: {
    readonly partnerWebLink: string;
    readonly partnerClientId: string;
  }) => Promise<void>;
  /** Empty where the bank's kit holds no token for the app. */
  readonly checkAppTokenForValid: () => Promise<string>;
  readonly updateAppToken: (appToken: string) => Promise<void>;
  readonly logout: () => Promise<void>;
  readonly isLoginWithSIDWebviewAvailable: () => boolean;
};

/** The bank's own kit, by which its app takes a payment without the way through links. */
export type OlvaPayModule = {
  readonly setUp: (environment: 'prod' | 'preprod') => Promise<void>;
  readonly isAvailable: () => Promise<boolean>;
  /** Ends when the customer is in the app again. What came of it, the service knows. */
  readonly pay: (invoice: {
    readonly merchantLogin: string;
    readonly orderId: string;
    readonly bankInvoiceId: string;
  }) => Promise<void>;
};

export type InAppStoriesModule = {
  readonly setTags: (tags: readonly string[]) => Promise<void>;
  readonly setPlaceholder: (name: 'customerUUID', value: string) => Promise<void>;
  readonly showStory: (storyId: string) => void;
};

export type MapPoint = {readonly lat: number; readonly lon: number};

export type MapPaddings = Readonly<Partial<Record<'top' | 'right' | 'bottom' | 'left', number>>>;

export type MapCamera = {
  /** The map has come to rest. */
  readonly finished: boolean;
  /** Whether the customer moves it, or the app. */
  readonly isUser: boolean;
  /** In the middle of the part that the paddings leave free. */
  readonly point: MapPoint;
  readonly scale: number;
  readonly geoRect: {readonly northEastPoint: MapPoint; readonly southWestPoint: MapPoint};
};

/** What a mounted map can be told. */
export type MapHandle = {
  readonly moveToPoint: (point: MapPoint, options?: {readonly scale?: number}) => void;
  /** Shows them all, but no nearer than `scale`. */
  readonly moveToPoints: (points: readonly MapPoint[], paddings?: MapPaddings, scale?: number) => void;
  readonly moveToPointWithScale: (point: MapPoint, scale: number) => void;
  /** Shows where the customer is, if the app may know. */
  readonly addUserLocationLayer: () => void;
  readonly findUser: () => void;
  readonly moveToUser: () => void;
  readonly zoomIn: () => void;
  readonly zoomOut: () => void;
};

/** How somebody goes who is on the way; both parts meet where that is. */
export type MapWay = {readonly passed: readonly MapPoint[]; readonly ahead: readonly MapPoint[]};

/** A mark that the map draws by itself. */
export type MapMarker = MapPoint & {
  readonly id: string;
  readonly type: string;
  readonly icon?: string;
  /** As `processColor` gives it. */
  readonly iconBackground?: number;
  readonly title?: string;
};

export type MapViewProps = {
  readonly ref?: Ref<MapHandle>;
  readonly testID?: string;
  /** Where the map opens; else over the middle of the town. */
  readonly point?: MapPoint;
  readonly scale?: number;
  /** What lies over the map's edges: points are brought into the middle of the rest. */
  readonly paddings?: MapPaddings;
  readonly attributionTop?: number;
  /** The house that stands here is drawn darker. */
  readonly chosenPoint?: MapPoint;
  readonly way?: MapWay;
  readonly markers?: readonly MapMarker[];
  readonly onMarkerPress?: (id: string) => void;
  /** The map beside all markers. */
  readonly onPress?: (point: MapPoint) => void;
  readonly onCameraPositionChanged?: (camera: MapCamera) => void;
  readonly children?: ReactNode;
};

export type MapMarkerProps = MapPoint & {
  readonly anchorX?: number;
  readonly anchorY?: number;
  readonly onPress?: (point: MapPoint) => void;
  readonly style?: ViewStyle;
  /** A function gets what redraws the marker after its content has changed. */
  readonly children?: ReactNode | ((redraw: () => void) => ReactNode);
};

/**
 * Everything of the phone that a build may lack. Whoever uses an entry decides what happens without it; the first
 * three are always there.
 */
export type NativePackages = {
  readonly appSystemInfo: NativePackage<AppSystemInfo>;
  /** Whether the customer has left the app since it was started. */
  readonly backgroundState: NativePackage<{readonly wasAppInBackground: boolean}>;
  readonly scrollViewCustomRefresh: NativeView<RefreshControlProps>;

  readonly keychain?: NativePackage<Keychain>;
  readonly launchArguments?: NativePackage<{readonly value: () => LaunchArguments | undefined}>;
  readonly preferenceFiles?: NativePackage<{readonly open: (name: string) => PreferenceFile}>;
  readonly splashScreen?: NativePackage<{
    /** Else the system hides it as soon as the app has drawn anything, if only a loader. */
    readonly hold: () => void;
    readonly hide: () => void;
  }>;
  readonly smsRetriever?: NativePackage<SmsRetrieverModule>;
  readonly shareFile?: NativePackage<{
    readonly share: (content: SharedFile, options?: Readonly<Record<string, unknown>>) => Promise<unknown>;
  }>;
  readonly settingsProvider?: NativePackage<{
    readonly setParameter: (name: string, text: string) => Promise<void>;
  }>;
  readonly savings?: NativePackage<SavingsModule>;
  readonly review?: NativePackage<{readonly launchReviewFlow: () => Promise<boolean>}>;
  readonly playStoreServicesModule?: NativePackage<{readonly isAvailable: () => Promise<boolean>}>;
  readonly mediaPickerModule?: NativePackage<{
    readonly pick: (request: PickMedia, onPicked: (media: readonly PickedMedia[]) => void) => void;
    /** Gives what a picked file holds, as Base64. */
    readonly read: (uri: string) => Promise<string>;
  }>;
  readonly externalBrowserAndroid?: NativePackage<{readonly openLink: (url: string) => Promise<void>}>;
  readonly contacts?: NativePackage<{readonly selectPhone: () => Promise<string | undefined>}>;
  readonly cloudPayments?: NativePackage<{
    readonly createCrypto: (
      cardNumber: string,
      expiryDate: string,
      cvc: string,
      merchantPublicId: string,
    ) => Promise<string | null>;
  }>;
  readonly olvaPay?: NativePackage<OlvaPayModule>;
  readonly clickstreamModule?: NativePackage<ClickstreamModule>;
  readonly inAppStoriesModule?: NativePackage<InAppStoriesModule>;
  /** Takes events of pushes that came while no code of the app ran, as a JSON text. */
  readonly pushEvents?: NativePackage<{
    readonly track: (events: string, isMindboxMsg: boolean) => Promise<void>;
  }>;
  readonly dGisComponent?: NativeView<MapViewProps>;
  readonly dGisMarkerViewComponent?: NativeView<MapMarkerProps>;
};

/** The names under which native modules are known to the phone. */
export const moduleNames = {
  backgroundTasks: 'BGTaskCheckout',
  contacts: 'ExpoContactsNext',
  deviceServices: 'DeviceServices',
  keychain: 'RNKeychainManager',
  launchArguments: 'LaunchArguments',
  shareFile: 'ExpoSharing',
  smsRetriever: 'OtpVerify',
} as const;
