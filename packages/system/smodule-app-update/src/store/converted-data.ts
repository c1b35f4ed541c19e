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

/** Returns the items of a list with the links for a store. Items without a title or a link are left out. */
export const convertedData = (items: readonly LinkItem[], store?: StoreKey) =>
  items.flatMap(item => {
    const {title, pathUrl} = item;
    if (!title || !pathUrl) return [];
    return {title, pathUrl: (store && item[fieldByStore[store]]) || pathUrl};
  });
