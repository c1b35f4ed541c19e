import type {Favorite} from '@lmco/smodule-favorites';
import {t} from './texts';

type Section = {
  /** The name of the store, if all products of the section come from one. */
  readonly title?: string | null | undefined;
  /** Whether the section has the products of the chosen store. */
  readonly isActiveSection: boolean;
};

export const getSectionTitle = ({title, isActiveSection}: Section, isRestaurant: boolean): string => {
  if (!title) return t('retailerTitles.inAnotherStore');
  // "In the store …" would be wrong for a restaurant, so its title is only the name.
  if (isActiveSection && isRestaurant) return title;
  const retailerName = `«${title}»`;
  return t(isActiveSection ? 'retailerTitles.inThisStore' : 'retailerTitles.outOfThisStore', {retailerName});
};

export type Row =
  | {readonly type: 'title'; readonly title: string}
  | {readonly type: 'favorite'; readonly favorite: Favorite; readonly isLast: boolean};

/** Groups the list into the products that the chosen store sells and the rest, each under a title. */
export const toSections = (
  items: readonly Favorite[],
  storeName: string | undefined,
  isRestaurant: boolean,
): readonly Row[] =>
  [true, false].flatMap((isActiveSection): readonly Row[] => {
    const listed = items.filter(({product}) => (product !== null) === isActiveSection);
    if (listed.length === 0) return [];
    const title = getSectionTitle(
      {title: isActiveSection ? (storeName ?? listed[0]?.product?.retailerName) : undefined, isActiveSection},
      isRestaurant,
    );
    const rows = listed.map((favorite, index) => ({
      type: 'favorite' as const,
      favorite,
      isLast: index === listed.length - 1,
    }));
    return [{type: 'title', title}, ...rows];
  });
