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
  /** Returns the hash by which the phone recognises SMS messages for this app. */
  readonly initAndGetHash: () => Promise<string>;
  readonly startListening: () => void;
  readonly stopListening: () => void;
  readonly addListener: (
    event: 'receiveSMS',
    listener: (message: {readonly otp?: string}) => void,
  ) => {readonly remove: () => void};
};

/** Settings that an earlier version of the app stored on the phone. */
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

/** Proves to the server that this app requested the sign-in at the bank. */
export type OlvaIdVerifyParams = {readonly nonce: string};

export type OlvaIdRequest = OlvaIdVerifyParams & {
  /** Where the bank redirects the customer. Uses the app's URL scheme. */
  readonly redirectUrl: string;
};

/** The result of the sign-in at the bank. */
export type OlvaIdReturn = {
  readonly isSuccess: boolean;
  readonly url: string;
  readonly authCode?: string;
  readonly errorCode?: string;
  readonly errorDescription?: string;
};

/** Sign-in with the bank's id, either by the bank's SDK or by our client for the bank's page. */
export type SavingsModule = {
  readonly init: (options?: unknown) => Promise<void>;
  readonly setUrl: (url: string) => void;
  readonly getVerifyParams: () => Promise<OlvaIdVerifyParams>;
  /** Resolves when the customer is back in the app. The listener receives the result. */
  readonly loginWithSavingsID: (request: OlvaIdRequest) => Promise<void>;
  readonly loginWithSavingsIDToWebView: (request: OlvaIdRequest) => Promise<void>;
  /** Replaces the previous listener. Returns the function that removes it. */
  readonly addListener: (listener: (result: OlvaIdReturn) => void) => () => void;
  readonly addSIDEventListener: (listener: (event: unknown) => void) => {readonly remove: () => void};
  readonly goToPartnerSSO: (partner: {
    readonly partnerWebLink: string;
    readonly partnerClientId: string;
  }) => Promise<void>;
  /** Resolves with an empty string if the bank's SDK has no token for the app. */
  readonly checkAppTokenForValid: () => Promise<string>;
  readonly updateAppToken: (appToken: string) => Promise<void>;
  readonly logout: () => Promise<void>;
  readonly isLoginWithSIDWebviewAvailable: () => boolean;
};

/** The bank's SDK, which opens a payment in the bank's app without a link. */
export type OlvaPayModule = {
  readonly setUp: (environment: 'prod' | 'preprod') => Promise<void>;
  readonly isAvailable: () => Promise<boolean>;
  /** Resolves when the customer is back in the app. The server knows the result of the payment. */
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
  /** Whether the map has stopped moving. */
  readonly finished: boolean;
  /** Whether the customer moved the map, not the app. */
  readonly isUser: boolean;
  /** The centre of the area inside the paddings. */
  readonly point: MapPoint;
  readonly scale: number;
  readonly geoRect: {readonly northEastPoint: MapPoint; readonly southWestPoint: MapPoint};
};

/** Methods of a mounted map. */
export type MapHandle = {
  readonly moveToPoint: (point: MapPoint, options?: {readonly scale?: number}) => void;
  /** Shows all points, but zooms in no further than `scale`. */
  readonly moveToPoints: (points: readonly MapPoint[], paddings?: MapPaddings, scale?: number) => void;
  readonly moveToPointWithScale: (point: MapPoint, scale: number) => void;
  /** Shows the customer's position, if the app has the permission. */
  readonly addUserLocationLayer: () => void;
  readonly findUser: () => void;
  readonly moveToUser: () => void;
  readonly zoomIn: () => void;
  readonly zoomOut: () => void;
};

/** The route of a courier. `passed` ends and `ahead` starts at the courier's position. */
export type MapWay = {readonly passed: readonly MapPoint[]; readonly ahead: readonly MapPoint[]};

/** A marker that the map draws itself, without React. */
export type MapMarker = MapPoint & {
  readonly id: string;
  readonly type: string;
  readonly icon?: string;
  /** A colour as returned by `processColor`. */
  readonly iconBackground?: number;
  readonly title?: string;
};

export type MapViewProps = {
  readonly ref?: Ref<MapHandle>;
  readonly testID?: string;
  /** The first centre of the map. By default, the centre of the city. */
  readonly point?: MapPoint;
  readonly scale?: number;
  /** Size of what covers the edges of the map. Points are centred in the remaining area. */
  readonly paddings?: MapPaddings;
  /** The building at this point is highlighted. */
  readonly chosenPoint?: MapPoint;
  readonly way?: MapWay;
  readonly markers?: readonly MapMarker[];
  readonly onMarkerPress?: (id: string) => void;
  /** Called for a press on the map that hits no marker. */
  readonly onPress?: (point: MapPoint) => void;
  readonly onCameraPositionChanged?: (camera: MapCamera) => void;
  readonly children?: ReactNode;
};

export type MapMarkerProps = MapPoint & {
  readonly anchorX?: number;
  readonly anchorY?: number;
  readonly onPress?: (point: MapPoint) => void;
  readonly style?: ViewStyle;
  /** A render function receives a callback that redraws the marker after its content has changed. */
  readonly children?: ReactNode | ((redraw: () => void) => ReactNode);
};

/**
 * All native features. Most can be missing in a build, and the code that uses them must handle that. Only the
 * first three always exist.
 */
export type NativePackages = {
  readonly appSystemInfo: NativePackage<AppSystemInfo>;
  /** Whether the app has been in the background since its start. */
  readonly backgroundState: NativePackage<{readonly wasAppInBackground: boolean}>;
  readonly scrollViewCustomRefresh: NativeView<RefreshControlProps>;

  readonly keychain?: NativePackage<Keychain>;
  readonly launchArguments?: NativePackage<{readonly value: () => LaunchArguments | undefined}>;
  readonly preferenceFiles?: NativePackage<{readonly open: (name: string) => PreferenceFile}>;
  readonly splashScreen?: NativePackage<{
    /**
     * Keeps the splash screen visible. Otherwise the system hides it at the first render, even if that is
     * only a loader.
     */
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
    /**
     * Await this before the screen with the button opens. Safari opens the photos only directly after a press,
     * not after loading code.
     */
    readonly preload?: () => Promise<unknown>;
    /** Rejects if one of the chosen files can't be read, for example because it is in the cloud. */
    readonly pick: (request: PickMedia, onPicked: (media: readonly PickedMedia[]) => void) => Promise<void>;
    /** Returns the content of a picked file as Base64. */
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
  /** Sends events of push notifications that arrived while the app didn't run, as JSON text. */
  readonly pushEvents?: NativePackage<{
    readonly track: (events: string, isMindboxMsg: boolean) => Promise<void>;
  }>;
  readonly dGisComponent?: NativeView<MapViewProps>;
  readonly dGisMarkerViewComponent?: NativeView<MapMarkerProps>;
};

/** The names of the native modules on the phone. */
export const moduleNames = {
  backgroundTasks: 'BGTaskCheckout',
  contacts: 'ExpoContacts',
  deviceServices: 'DeviceServices',
  keychain: 'RNKeychainManager',
  launchArguments: 'LaunchArguments',
  shareFile: 'ExpoSharing',
  smsRetriever: 'OtpVerify',
} as const;
