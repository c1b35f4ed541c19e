/**
 * Settings that are fixed at build time: hosts, keys and flags. None of them is secret, because anyone can
 * read them in the app.
 */
export type BuildConfig = {
  /** "production", "staging", "test" or "debug". */
  readonly ENV_NAME: string;
  readonly IS_DEV_ENV: boolean;
  readonly IS_STAGE: boolean;
  /** Whether the device keeps a log of the app's start that can be read from outside the app. */
  readonly sessionRecording?: {readonly recordErrors?: boolean; readonly recordEvents?: boolean};

  readonly API_BASE: string;
  readonly API_GATEWAY: string;
  readonly API_VERSION: string;
  readonly AB_TEST_API: string;
  /** The website whose links open the app. */
  readonly LINK_HOST: string;
  readonly CLIENT_ID: string;
  readonly CLIENT_TOKEN: string;
  /** An extra header by which a test environment recognises its clients. */
  readonly STF_HEADER: string | null;

  /** Used if the remote configuration contains no key. */
  readonly ANALYTICS_KEY: string;
  readonly ANALYTICS_URL: string;
  readonly ANALYTICS_CONFIG_URL: string;
  /** Receives error reports. If it is empty, errors are printed to the console. */
  readonly ERROR_MONITOR_URL: string;
  /** 64 hexadecimal digits. */
  readonly CLICKSTREAM_KEY: string;

  /**
   * The attribution service and the hosts of its short links. If the URL is empty, no requests are sent to
   * it.
   */
  readonly ATTRIBUTION_URL: string;
  readonly ATTRIBUTION_LINK_HOSTS: readonly string[];
  /**
   * Distinguish installs of the standard build and of the build for the Huawei store. 8 letters and digits
   * each.
   */
  readonly ATTRIBUTION_TRACKER: string;
  readonly ATTRIBUTION_TRACKER_HUAWEI: string;

  /** A MapLibre style that defines the look of all maps and the source of their tiles. */
  readonly MAP_STYLE_URL: string;
  /** Centre of maps and of address searches while the customer's location is unknown. */
  readonly CITY_POINT: {readonly lat: number; readonly lon: number};
  readonly TWO_GIS_URL: string;
  readonly TWO_GIS_CATALOG_URL: string;
  readonly TWO_GIS_API_KEY: string;
  readonly TWO_GIS_MAP_API_KEY: string;
  readonly TWO_GIS_KEY: string;
  readonly TWO_GIS_KEY_GOOGLE: string;

  /** The app store that the build is made for, such as "google" or "huawei". */
  readonly FLAVOR: string;
  readonly APPLE_APP_ID: string;
  readonly HUAWEI_APP_ID: string;
  /** Application id of the previous app. Its customers stay signed in after the update. */
  readonly PREVIOUS_APP_ID: string;

  /** Short phone number of the support for the bank's id. */
  readonly OLVA_SUPPORT_PHONE: string;
  /** Answers questions of companies about their documents. */
  readonly B2B_SUPPORT_EMAIL: string;

  /** Serves the same images if the main host can't be reached. */
  readonly IMAGE_FALLBACK_HOST: string;
  /** Answers a GET request with status 204, to check the internet connection. */
  readonly CONNECTIVITY_CHECK_URL: string;

  readonly opaySDKenvironment: string;
  readonly G_PAY_ID: string;
  readonly PROMOS_KEY: string;
  readonly IN_APP_API_KEY: string;
  readonly IN_APP_TEST_KEY: string;
  readonly MINDBOX_ENDPOINT_ID: string;
  readonly UXFB_APP_ID: string;
  readonly UXFB_CAMPAIGN_ID_PATTERN: string;
  /** Values of feature flags for this build only. */
  readonly featureFlagsV2: Readonly<Record<string, string>>;

  /** A build for automated UI tests: without analytics and animated skeletons. */
  readonly IS_AUTOTEST: boolean;
  readonly TEST_ANONYMOUS_ID: string;
};
