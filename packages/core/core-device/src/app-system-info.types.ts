/** Information about the device and the installed app. */
export type AppSystemInfo = {
  /** Stays the same until the app is uninstalled. */
  readonly deviceId: string;
  readonly appVersion: string;
  readonly buildNumber: string;
  readonly appName: string;
  readonly bundleId: string;
  readonly userAgent: string;
  /** One of `EInstallationSource`, or the name of an unknown store. */
  readonly installationSource?: string;
};

/** App stores, by the package name that the system reports. */
export const EInstallationSource = {
  GOOGLE_PLAY: 'com.android.vending',
  AMAZON_APP_STORE: 'com.amazon.venezia',
  SAMSUNG_APP_STORE: 'com.sec.android.app.samsungapps',
  HUAWEI_APP_GALLERY: 'com.huawei.appmarket',
  OTHER: 'OTHER',
  APP_STORE: 'App Store',
} as const;
export type EInstallationSource = (typeof EInstallationSource)[keyof typeof EInstallationSource];

const knownSources: readonly string[] = Object.values(EInstallationSource);

export const toInstallationSource = (name: string | undefined): EInstallationSource =>
  name !== undefined && knownSources.includes(name)
    ? (name as EInstallationSource)
    : EInstallationSource.OTHER;
