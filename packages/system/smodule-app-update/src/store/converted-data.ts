const fieldByStore = {
  ios: 'pathUrlIos',
  google: 'pathUrlGoogle',
  huawei: 'pathUrlHuawei',
  rustore: 'pathUrlRustore',
} as const;

export type StoreKey = keyof typeof fieldByStore;

export type LinkItem = {readonly title?: string; readonly pathUrl?: string} & {
  readonly [Field in (typeof fieldByStore)[StoreKey]]?: string;
};

/** The links of a list as the customer of a store sees them; an item without a title or a link is left out. */
export const convertedData = (items: readonly LinkItem[], store?: StoreKey) =>
  items.flatMap(item => {
    const {title, pathUrl} = item;
    if (!title || !pathUrl) return [];
    return {title, pathUrl: (store && item[fieldByStore[store]]) || pathUrl};
  });
