import * as z from '@lmco/core-schema';
import {
  BannersShelfSchema,
  CategoriesShelfSchema,
  CollectionsShelfSchema,
  GoodsShelfSchema,
  type ShelfDTO,
  StoresShelfSchema,
  TechInfoShelfSchema,
} from './server';

/** Types of shelves. */
export const UITypes = {
  SHOP: 'shop',
  RESTAURANTS: 'restaurant',
  PICKUP: 'pickup',
  ADS: 'ads',
  OTHER: 'other',
  PERSONAL_PRODUCT: 'personal_product',
  RAFFLE_ENTRY_POINT: 'raffle_entry_point',
  BANNER_CAROUSEL: 'banner_carousel',
  ANNOUNCE_BANNER: 'announce_banner',
  PROMOTIONS: 'promotions',
  PROMO: 'promo',
  PRODUCT: 'product',
  SKU_PRODUCT: 'sku_product',
  ADS_RETAILER: 'ads_retailer',
  STORIES: 'stories',
  TECH_INFO: 'tech_info',
  POPULAR_CATEGORIES: 'popular_categories',
  BUSINESS_LUNCH: 'business_lunch',
  GENERIC_SHELF: 'generic_shelf',
  RTE: 'rte',
} as const;
export type UIType = (typeof UITypes)[keyof typeof UITypes];
export const ALL_UI_TYPES: readonly UIType[] = Object.values(UITypes);

/** Types that can be disabled. */
export const UITypesDisabled = {PICKUP: UITypes.PICKUP} as const;
export const ALL_UI_TYPES_DISABLED: readonly UIType[] = Object.values(UITypesDisabled);

/** Content of a shelf, by its type. Other types have no content, or their features load it. */
const CONTENT_SCHEMAS = {
  shop: StoresShelfSchema,
  restaurant: StoresShelfSchema,
  rte: StoresShelfSchema,
  banner_carousel: BannersShelfSchema,
  announce_banner: BannersShelfSchema,
  other: BannersShelfSchema,
  popular_categories: CategoriesShelfSchema,
  product: GoodsShelfSchema,
  sku_product: GoodsShelfSchema,
  tech_info: TechInfoShelfSchema,
  generic_shelf: CollectionsShelfSchema,
} as const satisfies {readonly [Kind in UIType]?: z.AnySchema};

type Contents = {
  readonly [Kind in UIType]: Kind extends keyof typeof CONTENT_SCHEMAS
    ? z.infer<(typeof CONTENT_SCHEMAS)[Kind]>
    : unknown;
};

type ShelfOf<Kind extends UIType> = Omit<ShelfDTO, 'uiType' | 'data'> & {
  readonly uiType: Kind;
  readonly data: Contents[Kind];
};

/** A shelf of the main screen. The type of its `data` depends on `uiType`. */
export type Shelf = {[Kind in UIType]: ShelfOf<Kind>}[UIType];

type KnownStores = ReadonlySet<string>;

const hasContent = (data: unknown): boolean => !Array.isArray(data) || data.length > 0;

/**
 * Returns `undefined` for a shelf that can't be drawn: it has an unknown type or invalid content, or is
 * empty.
 */
export const parseShelf = (dto: ShelfDTO, stores: KnownStores): Shelf | undefined => {
  if (!ALL_UI_TYPES.includes(dto.uiType as UIType)) return undefined;
  const schema: z.AnySchema | undefined = CONTENT_SCHEMAS[dto.uiType as keyof typeof CONTENT_SCHEMAS];
  if (!schema) return dto as Shelf;
  const parsedContent = z.safeParseAnswer(schema, dto.data);
  if (!parsedContent.success) return undefined;
  const data =
    schema === StoresShelfSchema
      ? (parsedContent.data as readonly string[]).filter(uuid => stores.has(uuid))
      : parsedContent.data;
  return hasContent(data) ? ({...dto, data} as Shelf) : undefined;
};
