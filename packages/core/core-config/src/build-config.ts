/** What is fixed for a build: hosts, keys and marks. All of it can be read by whoever has the app. */
export type BuildConfig = {
  /** "production", "staging", "test" or "debug". */
  readonly ENV_NAME: string;
  readonly IS_DEV_ENV: boolean;
  readonly IS_STAGE: boolean;
  /** Whether the device keeps a log of the app's start, which can be read outside the app. */
  readonly sessionRecording?: {readonly recordErrors?: boolean; readonly recordEvents?: boolean};

  readonly API_BASE: string;
  readonly API_GATEWAY: string;
  readonly API_VERSION: string;
  readonly AB_TEST_API: string;
  /** The site whose links open the app. */
  readonly LINK_HOST: string;
  readonly CLIENT_ID: string;
  readonly CLIENT_TOKEN: string;
  /** One more header by which a test stand knows its clients. */
  readonly STF_HEADER: string | null;

  /** Used when the remote configuration gives none. */
  readonly ANALYTICS_KEY: string;
  readonly ANALYTICS_URL: string;
  readonly ANALYTICS_CONFIG_URL: string;
  /** Takes reports of failures; without one they are printed. */
  readonly ERROR_MONITOR_URL: string;
  /** 64 hexadecimal digits. */
  readonly CLICKSTREAM_KEY: string;

  /** The attribution service, and the hosts of its short links. Without an address nobody asks it. */
  readonly ATTRIBUTION_URL: string;
  readonly ATTRIBUTION_LINK_HOSTS: readonly string[];
  /** Tells installs of the usual build and of the one for Huawei's store apart: 8 letters and digits each. */
  readonly ATTRIBUTION_TRACKER: string;
  readonly ATTRIBUTION_TRACKER_HUAWEI: string;

  /** How every map is drawn, and where its tiles come from: a style of MapLibre. */
  readonly MAP_STYLE_URL: string;
  /** Where maps open and addresses are looked for while nothing is known of the customer. */
  readonly CITY_POINT: {readonly lat: number; readonly lon: number};
  readonly TWO_GIS_URL: string;
  readonly TWO_GIS_CATALOG_URL: string;
  readonly TWO_GIS_API_KEY: string;
  readonly TWO_GIS_MAP_API_KEY: string;
  readonly TWO_GIS_KEY: string;
  readonly TWO_GIS_KEY_GOOGLE: string;

  /** The store that the build is made for, such as "google" or "huawei". */
  readonly FLAVOR: string;
  readonly APPLE_APP_ID: string;
  readonly HUAWEI_APP_ID: string;
  /** The application id of the app before this one, whose customers stay signed in. */
  readonly PREVIOUS_APP_ID: string;

  /** The short number at which the owner group's bank helps with its id. */
  readonly OLVA_SUPPORT_PHONE: string;
  /** Answers companies' questions about their documents. */
  readonly B2B_SUPPORT_EMAIL: string;

  /** Serves the same pictures where the usual host can't be reached. */
  readonly IMAGE_FALLBACK_HOST: string;
  /** Answers a plain GET with status 204 to whoever reaches the internet. */
  readonly CONNECTIVITY_CHECK_URL: string;

  readonly opaySDKenvironment: string;
  readonly G_PAY_ID: string;
  readonly PROMOS_KEY: string;
  readonly IN_APP_API_KEY: string;
  readonly IN_APP_TEST_KEY: string;
  readonly MINDBOX_ENDPOINT_ID: string;
  readonly UXFB_APP_ID: string;
  readonly UXFB_CAMPAIGN_ID_PATTERN: string;
  /** States of feature flags for this build alone. */
  readonly featureFlagsV2: Readonly<Record<string, string>>;

  /** A build for automated runs of the interface: no analytics, no placeholders that move. */
  readonly IS_AUTOTEST: boolean;
  readonly TEST_ANONYMOUS_ID: string;
};
