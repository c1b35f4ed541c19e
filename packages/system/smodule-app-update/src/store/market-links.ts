import {EInstallationSource} from '@lmco/core-device';

export type MarketLink = {
  /** The link to the app's page in the store's own app. */
  readonly app: string;
  readonly web: string;
  readonly enabled: boolean;
};

export type StoreIds = {
  readonly packageName: string;
  readonly huaweiAppId: string;
  readonly appleAppId: string;
};

const GOOGLE_PLAY_APP_LINK = 'market://details?id=';
const HUAWEI_APP_LINK = 'appmarket://details?id=';
const AMAZON_APP_LINK = 'amzn://apps/android?p=';
const SAMSUNG_APP_LINK = 'samsungapps://ProductDetail/';

const getStorePages = ({packageName, huaweiAppId, appleAppId}: StoreIds) => {
  const googlePlay = {
    app: `${GOOGLE_PLAY_APP_LINK}${packageName}`,
    web: `https://play.google.com/store/apps/details?id=${packageName}`,
  };
  return {
    [EInstallationSource.GOOGLE_PLAY]: googlePlay,
    [EInstallationSource.HUAWEI_APP_GALLERY]: {
      app: `${HUAWEI_APP_LINK}${packageName}`,
      web: `https://appgallery.huawei.com/app/${huaweiAppId}`,
    },
    [EInstallationSource.AMAZON_APP_STORE]: {
      app: `${AMAZON_APP_LINK}${packageName}`,
      web: `https://www.amazon.com/gp/mas/dl/android?p=${packageName}`,
    },
    [EInstallationSource.SAMSUNG_APP_STORE]: {
      app: `${SAMSUNG_APP_LINK}${packageName}`,
      web: `https://galaxystore.samsung.com/detail/${packageName}`,
    },
    [EInstallationSource.APP_STORE]: {
      app: `itms-apps://apps.apple.com/app/id${appleAppId}`,
      web: `https://apps.apple.com/app/id${appleAppId}`,
    },
    // All Android stores can open the links of Google Play.
    [EInstallationSource.OTHER]: googlePlay,
  };
};

export type MarketLinksTable = Readonly<Record<EInstallationSource, MarketLink>>;

export const createMarketLinks = ({
  enabledSources,
  ...ids
}: StoreIds & {readonly enabledSources: readonly EInstallationSource[]}): MarketLinksTable => {
  const pages = getStorePages(ids);
  const entries = Object.values(EInstallationSource).map(source => [
    source,
    {...pages[source], enabled: enabledSources.includes(source)},
  ]);
  return Object.fromEntries(entries) as MarketLinksTable;
};

export type MarketLinksOptions = StoreIds & {
  /** The store that this copy of the app was installed from. */
  readonly source: EInstallationSource;
  /** The stores whose own links are used. */
  readonly enabledSources?: readonly EInstallationSource[];
  /** The store whose links are used for all others. */
  readonly defaultSource?: EInstallationSource;
  readonly canOpenURL: (url: string) => Promise<boolean>;
  readonly openURL: (url: string) => Promise<unknown>;
};

/** Opens the app's page in the right store. */
export class MarketLinks {
  private readonly links: MarketLinksTable;

  constructor(private readonly options: MarketLinksOptions) {
    this.links = createMarketLinks({enabledSources: [], ...options});
  }

  getRelevantLinks(): MarketLink {
    const {source, defaultSource = EInstallationSource.OTHER} = this.options;
    const own = this.links[source];
    return own.enabled ? own : this.links[defaultSource];
  }

  async getMarketLink(): Promise<string | undefined> {
    const {app, web} = this.getRelevantLinks();
    for (const link of [app, web]) if (await this.options.canOpenURL(link)) return link;
    return undefined;
  }

  async openMarketLink(): Promise<void> {
    const link = await this.getMarketLink();
    if (link) await this.options.openURL(link);
  }
}
