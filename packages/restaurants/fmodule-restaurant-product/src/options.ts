import type {Product} from '@lmco/smodule-products';
import {t} from './texts';

type Options = Product['options'];
type Group = Options[number];
/** An extra contains the ID of the group that it came from. */
type Item = Group['items'][number] & {readonly parentGroupId?: string};

/** Part of the public API, so the misspelling stays. */
export const ADDIITONAL_GROUP_ID = 'additional-group-id';

const isExtrasGroup = ({id}: Group): boolean => id === ADDIITONAL_GROUP_ID;

/** Gathers the extras of all groups in a separate one, as the customer sees them. */
export const mapToAdditionalOptions = (options: Options | null | undefined): Options => {
  const groups = options ?? [];
  const extras = groups.flatMap(({id, items}) =>
    items.filter(({additionalGroup}) => additionalGroup).map(item => ({...item, parentGroupId: id})),
  );
  const others = groups.map(group => {
    const items = group.items.filter(({additionalGroup}) => !additionalGroup);
    return {...group, items, maxItems: Math.min(items.length, group.maxItems ?? 0)};
  });
  if (extras.length === 0) return others;
  const extrasGroup: Group = {
    id: ADDIITONAL_GROUP_ID,
    title: t('additionalGroupTitle'),
    minItems: 0,
    maxItems: extras.length,
    items: extras,
  };
  return [...others, extrasGroup];
};

/** Returns the dish's original groups, with every extra back in its own. */
export const mapFromAdditionalOptions = (options: Options | null | undefined): Options => {
  const extras: readonly Item[] = options?.find(isExtrasGroup)?.items ?? [];
  return (options ?? [])
    .filter(group => !isExtrasGroup(group))
    .map(group => {
      const own = extras.filter(({parentGroupId}) => parentGroupId === group.id);
      return own.length > 0 ? {...group, items: [...group.items, ...own]} : group;
    });
};

/**
 * The selected items as query parameters: {'selected[10]': '501,504'}. Extras come after the other items of
 * their group.
 */
export const mapOptionsToParams = (options: Options): Readonly<Record<string, string>> => {
  const extras: readonly Item[] = options.find(isExtrasGroup)?.items ?? [];
  const own = options
    .filter(group => !isExtrasGroup(group))
    .flatMap(({id, items}) => items.map(item => ({...item, parentGroupId: id})));
  const params: Record<string, string> = {};
  for (const {sku, selected, parentGroupId = ''} of [...own, ...extras]) {
    const name = `selected[${parentGroupId}]`;
    if (selected) params[name] = params[name] ? `${params[name]},${sku}` : sku;
  }
  return params;
};
