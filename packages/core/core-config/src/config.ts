import type {BuildConfig} from './build-config';

declare global {
  /** Configuration set by the page, so that one build can be served in several environments. */
  var __TORVEN_CONFIG__: Partial<BuildConfig> | undefined;
}

const pageConfig = globalThis.__TORVEN_CONFIG__;

// Written out in full, because the bundler replaces `process.env.EXPO_PUBLIC_…` with the values.
const API_BASE = pageConfig?.API_BASE ?? process.env.EXPO_PUBLIC_API_BASE ?? 'http://127.0.0.1:4010';

/** Parses "latitude,longitude". */
const parsePoint = (text: string) => {
  const [lat = 0, lon = 0] = text.split(',').map(Number);
  return {lat, lon};
};

const isSessionRecorded = __DEV__ || process.env.EXPO_PUBLIC_SESSION_RECORDING === 'true';

const buildConfig: BuildConfig = {
  ENV_NAME: process.env.EXPO_PUBLIC_ENV_NAME ?? (__DEV__ ? 'debug' : 'production'),
  IS_DEV_ENV: __DEV__ || process.env.EXPO_PUBLIC_IS_DEV_ENV === 'true',
  IS_STAGE: process.env.EXPO_PUBLIC_IS_STAGE === 'true',
  sessionRecording: {recordErrors: isSessionRecorded, recordEvents: isSessionRecorded},

  API_BASE,
  API_GATEWAY: process.env.EXPO_PUBLIC_API_GATEWAY ?? API_BASE,
  API_VERSION: process.env.EXPO_PUBLIC_API_VERSION ?? '3.0',
  AB_TEST_API: process.env.EXPO_PUBLIC_AB_TEST_API ?? API_BASE,
  LINK_HOST: process.env.EXPO_PUBLIC_LINK_HOST ?? API_BASE,
  CLIENT_ID: process.env.EXPO_PUBLIC_CLIENT_ID ?? 'torven-app',
  CLIENT_TOKEN: process.env.EXPO_PUBLIC_CLIENT_TOKEN ?? 'local',
  STF_HEADER: process.env.EXPO_PUBLIC_STF_HEADER ?? null,

  ANALYTICS_KEY: process.env.EXPO_PUBLIC_ANALYTICS_KEY ?? 'local',
  ANALYTICS_URL: process.env.EXPO_PUBLIC_ANALYTICS_URL ?? `${API_BASE}/analytics`,
  ANALYTICS_CONFIG_URL: process.env.EXPO_PUBLIC_ANALYTICS_CONFIG_URL ?? `${API_BASE}/analytics`,
  ERROR_MONITOR_URL: process.env.EXPO_PUBLIC_ERROR_MONITOR_URL ?? `${API_BASE}/error_reports`,
  CLICKSTREAM_KEY: process.env.EXPO_PUBLIC_CLICKSTREAM_KEY ?? '0'.repeat(64),

  ATTRIBUTION_URL: process.env.EXPO_PUBLIC_ATTRIBUTION_URL ?? `${API_BASE}/attribution`,
  ATTRIBUTION_LINK_HOSTS: (
    process.env.EXPO_PUBLIC_ATTRIBUTION_LINK_HOSTS ??
    'go.torven.example,app.torven.example,link.torven.example'
  ).split(','),
  ATTRIBUTION_TRACKER: process.env.EXPO_PUBLIC_ATTRIBUTION_TRACKER ?? 'torven01',
  ATTRIBUTION_TRACKER_HUAWEI: process.env.EXPO_PUBLIC_ATTRIBUTION_TRACKER_HUAWEI ?? 'torven02',

  MAP_STYLE_URL: process.env.EXPO_PUBLIC_MAP_STYLE_URL ?? `${API_BASE}/map/style.json`,
  CITY_POINT: parsePoint(process.env.EXPO_PUBLIC_CITY_POINT ?? '56.53,44.98'),
  TWO_GIS_URL: process.env.EXPO_PUBLIC_TWO_GIS_URL ?? API_BASE,
  /** Search for places such as salons and repair shops. */
  TWO_GIS_CATALOG_URL: process.env.EXPO_PUBLIC_TWO_GIS_CATALOG_URL ?? API_BASE,
  TWO_GIS_API_KEY: process.env.EXPO_PUBLIC_TWO_GIS_API_KEY ?? 'local',
  TWO_GIS_MAP_API_KEY: process.env.EXPO_PUBLIC_TWO_GIS_MAP_API_KEY ?? '',
  TWO_GIS_KEY: process.env.EXPO_PUBLIC_TWO_GIS_KEY ?? '',
  TWO_GIS_KEY_GOOGLE: process.env.EXPO_PUBLIC_TWO_GIS_KEY_GOOGLE ?? '',

  FLAVOR: process.env.EXPO_PUBLIC_FLAVOR ?? 'google',
  APPLE_APP_ID: process.env.EXPO_PUBLIC_APPLE_APP_ID ?? '',
  HUAWEI_APP_ID: process.env.EXPO_PUBLIC_HUAWEI_APP_ID ?? '',
  PREVIOUS_APP_ID: process.env.EXPO_PUBLIC_PREVIOUS_APP_ID ?? '',

  OLVA_SUPPORT_PHONE: process.env.EXPO_PUBLIC_OLVA_SUPPORT_PHONE ?? '0440',
  B2B_SUPPORT_EMAIL: process.env.EXPO_PUBLIC_B2B_SUPPORT_EMAIL ?? 'business@torven.example',

  IMAGE_FALLBACK_HOST: process.env.EXPO_PUBLIC_IMAGE_FALLBACK_HOST ?? API_BASE,
  CONNECTIVITY_CHECK_URL: process.env.EXPO_PUBLIC_CONNECTIVITY_CHECK_URL ?? `${API_BASE}/generate_204`,

  opaySDKenvironment: process.env.EXPO_PUBLIC_OPAY_ENVIRONMENT ?? '',
  G_PAY_ID: process.env.EXPO_PUBLIC_G_PAY_ID ?? '',
  PROMOS_KEY: process.env.EXPO_PUBLIC_PROMOS_KEY ?? '',
  IN_APP_API_KEY: process.env.EXPO_PUBLIC_IN_APP_API_KEY ?? '',
  IN_APP_TEST_KEY: process.env.EXPO_PUBLIC_IN_APP_TEST_KEY ?? '',
  MINDBOX_ENDPOINT_ID: process.env.EXPO_PUBLIC_MINDBOX_ENDPOINT_ID ?? '',
  UXFB_APP_ID: process.env.EXPO_PUBLIC_UXFB_APP_ID ?? '',
  UXFB_CAMPAIGN_ID_PATTERN: process.env.EXPO_PUBLIC_UXFB_CAMPAIGN_ID_PATTERN ?? '',
  featureFlagsV2: {},

  IS_AUTOTEST: process.env.EXPO_PUBLIC_IS_AUTOTEST === 'true',
  TEST_ANONYMOUS_ID: process.env.EXPO_PUBLIC_TEST_ANONYMOUS_ID ?? '',
};

export const Config: BuildConfig = {...buildConfig, ...pageConfig};

export const FinalConfig = {get: (): BuildConfig => Config} as const;
