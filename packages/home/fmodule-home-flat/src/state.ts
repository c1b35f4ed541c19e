import type {ProductBadgeSet, ProductDTO} from '@lmco/smodule-products';
import type {Store} from '@lmco/smodule-stores';
import type {Department} from '@lmco/smodule-taxons';

/** A category of the bar. */
export type Taxon = Pick<Department, 'id' | 'name'>;

/**
 * One of the goods, as the catalogue tells of it. Nobody scrolls to most of them, so each is made ready when its card is
 * drawn.
 */
export type Card = {
  readonly dto: ProductDTO;
  readonly productBadges?: ProductBadgeSet | undefined;
};

/** Advertising that has come. */
export type ShownAds = {readonly instanceID: string; readonly height: number};

export type ListItem =
  | {readonly type: 'ads-banners' | 'ads-shelf'; readonly data: ShownAds}
  | {
      readonly type: 'item';
      readonly data: {readonly items: readonly Card[]; readonly itemId: string};
    }
  | {
      readonly type: 'section-header';
      readonly data: {readonly title: string; readonly height: number; readonly index: number};
    }
  | {
      readonly type: 'taxons' | 'skeleton' | 'section-header-skeleton' | 'taxons-skeleton';
      readonly data?: undefined;
    };

export type State = {
  readonly store: Store;
  /** The catalogue that the list was made of. */
  readonly departments: readonly Department[];
  readonly taxons: readonly Taxon[];
  readonly listData: readonly ListItem[];
  /** Goods for adults are shown as they are. */
  readonly isAgeConfirmed: boolean;
  /** Goods that have been in sight, by sku: each is told of once. */
  readonly seen: Readonly<Record<string, true>>;
  /** The category that the customer looks at. */
  readonly activeTaxonId?: number | undefined;
  /** The category that was chosen in the modal, and how often one was: the list goes there. */
  readonly target?: {readonly index: number; readonly count: number};
  readonly badgesModuleInstanceId?: string;
  readonly dcsInstanceId?: string;
  readonly adsInstanceId?: string;
  readonly ads?: ShownAds | undefined;
  /** Goods that the shop's suppliers advertise. */
  readonly shelfInstanceId?: string;
  readonly shelf?: ShownAds | undefined;
};
