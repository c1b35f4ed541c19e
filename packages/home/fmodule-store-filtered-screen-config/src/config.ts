/*
 * Describes the sections that make up the screen, checks such a description at run time and
 * supplies two built-in ones. The types are inferred from the schemas, so a schema and its type
 * can't drift apart. Sections are linked by the names of controls: a section that lists a name in
 * `depends` is reloaded when a section that changes this control reports something new. The
 * built-in configurations have the same type as a validated one, so other code needs no special
 * case for them.
 */
import * as z from '@lmco/core-schema';

const UrlSchema = z.object({
  /** Path on the server, for example "store-filters". */
  baseUrl: z.string(),
  /** Names of the query parameters, and which selected value each of them contains. */
  queryParams: z.optional(z.array(z.object({name: z.string(), type: z.string()}))),
});
export type SectionUrl = z.infer<typeof UrlSchema>;

/**
 * Spread into each section schema below, so a field added here applies to every type of section.
 */
const section = {
  id: z.string(),
  /** Controls that reload this section when they change. */
  depends: z.optional(z.array(z.string())),
  /** Controls that this section changes. */
  controls: z.optional(z.array(z.string())),
  url: UrlSchema,
};

const PlainSectionSchema = z.object({
  type: z.enum(['JobCarousel', 'QuickFilters', 'RetailerListV2']),
  ...section,
});

const AdsSectionSchema = z.object({
  type: z.literal('AdsBannerCarousel'),
  ...section,
  params: z.object({placementIdAndroid: z.string(), placementIdIos: z.string()}),
});

/**
 * `params` may be missing. `getDefaultMethod` then falls back to 'courier'.
 */
const SwitchSectionSchema = z.object({
  type: z.literal('ShippingMethodSwitch'),
  ...section,
  params: z.optional(z.object({defaultShippingMethod: z.string()})),
});

/**
 * The variants share no `type`, so at most one of them can match. A new type also needs an entry
 * in `CONTROLS_BY_SECTION` and a case in `refreshSection`.
 */
const SectionSchema = z.union([PlainSectionSchema, AdsSectionSchema, SwitchSectionSchema]);
export type ConfigSection = z.infer<typeof SectionSchema>;
export type SectionType = ConfigSection['type'];

export const SFSConfigSchema = z.object({
  groups: z.array(z.object({data: z.array(z.string())})),
  // One invalid section makes the whole configuration invalid. Otherwise a screen could end up without its
  // list of stores.
  sections: z.array(SectionSchema),
});
export type SFSConfig = z.infer<typeof SFSConfigSchema>;

export const SFSConfigHttpSchema = {key: 'SFS-Config', shape: SFSConfigSchema};

/**
 * Generic, so that narrowing keeps the additional fields of the caller's own section type.
 */
export const isShippingMethodSwitch = <Section extends {readonly type: string}>(
  one: Section,
): one is Extract<Section, {readonly type: 'ShippingMethodSwitch'}> => one.type === 'ShippingMethodSwitch';

const filtersUrl: SectionUrl = {
  baseUrl: 'store-filters',
  queryParams: [{name: 'shipping_method', type: 'shipping_method'}],
};

const makeSwitch = (id: string): ConfigSection => ({
  type: 'ShippingMethodSwitch',
  id,
  controls: ['shipping_method'],
  url: {baseUrl: 'store-filters'},
});

const makeQuickFilters = (id: string): ConfigSection => ({
  type: 'QuickFilters',
  id,
  controls: ['quick_filter'],
  depends: ['shipping_method'],
  url: filtersUrl,
});

/**
 * Reloads after a change of the delivery method, the quick filters or the labels. The name of a
 * parameter can differ from its value: `filters` contains `quick_filters`.
 */
const makeRetailerList = (id: string): ConfigSection => ({
  type: 'RetailerListV2',
  id,
  controls: ['quick_filter'],
  depends: ['shipping_method', 'quick_filter', 'label_uuids'],
  url: {
    baseUrl: 'screen-config/retailer-list',
    queryParams: [
      {name: 'label_uuids', type: 'label_uuids'},
      {name: 'filters', type: 'quick_filters'},
      {name: 'shipping_method', type: 'shipping_method'},
    ],
  },
});

// Default configurations, used if the server provides none.
export const fallbackShopsFilterConfig: SFSConfig = {
  groups: [],
  sections: [
    makeSwitch('28'),
    {type: 'JobCarousel', id: '29', depends: ['shipping_method'], url: filtersUrl},
    makeQuickFilters('30'),
    makeRetailerList('31'),
  ],
};

/**
 * Has no 'JobCarousel', so nothing here changes `label_uuids` and the list reloads only for the
 * other two controls.
 */
export const fallbackNotShopsFilterConfig: SFSConfig = {
  groups: [],
  sections: [makeSwitch('33'), makeQuickFilters('34'), makeRetailerList('35')],
};

/**
 * Every type other than 'shopsFilter', even an unknown one, gets the configuration without the
 * carousel.
 */
export const getFallbackConfig = (storeType: string): SFSConfig =>
  storeType === 'shopsFilter' ? fallbackShopsFilterConfig : fallbackNotShopsFilterConfig;
