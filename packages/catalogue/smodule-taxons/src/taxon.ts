import {getBlurredImageUrl} from '@lmco/dsgn-sstm';
import type {Requirement} from '@lmco/smodule-adult';
import {isAlcohol, needsAgeCheck} from '@lmco/smodule-adult';
import type {Category} from './server';

/** A category of a catalogue. */
export type Taxon = {
  readonly appearance?: Category['appearance'];
  readonly backgroundColors?: Category['backgroundColors'];
  readonly children: readonly Taxon[];
  readonly collapsibleCategoryName: string;
  readonly description?: string | null | undefined;
  readonly icon: {
    readonly miniUrl?: string | null | undefined;
    readonly normalUrl?: string | null | undefined;
  };
  readonly id: number;
  readonly isPromoted?: boolean | undefined;
  readonly name: string;
  readonly productsCount: number;
  readonly requirements?: readonly Requirement[] | undefined;
  readonly type?: string | undefined;
};

/** A category in the flat list of a tree. */
export type ListedTaxon = Taxon & {
  /** Missing for a main category. */
  readonly parentId?: number;
  readonly depth: number;
  readonly isAdult: boolean;
  readonly isAlcohol: boolean;
  readonly blurredIcon?: {readonly normalUrl: string} | undefined;
};

export const convertCategoryToTaxon = (category: Category): Taxon => ({
  appearance: category.appearance,
  backgroundColors: category.backgroundColors,
  children: convertCategoriesToTaxons(category.children),
  collapsibleCategoryName: category.name,
  description: category.description,
  icon: {miniUrl: category.iconUrl, normalUrl: category.originalImage},
  id: category.id,
  isPromoted: category.isPromo,
  name: category.name,
  productsCount: category.productsCount,
  requirements: category.requirements,
  type: category.type,
});

export const convertCategoriesToTaxons = (categories: readonly Category[] = []): readonly Taxon[] =>
  categories.map(convertCategoryToTaxon);

export const getIsLeafCategory = ({
  children,
}: {
  readonly children?: readonly unknown[] | undefined;
}): boolean => !children?.length;

/** Converts a tree to a flat list, parents before children. */
export const collectTaxons = (
  taxons: readonly Taxon[],
  parentId?: number,
  depth = 0,
): readonly ListedTaxon[] =>
  taxons.flatMap(taxon => {
    const {requirements = [], icon, children, id} = taxon;
    const isAdult = requirements.some(needsAgeCheck);
    const listed: ListedTaxon = {
      ...taxon,
      ...(parentId === undefined ? {} : {parentId}),
      depth,
      isAdult,
      isAlcohol: requirements.some(isAlcohol),
      blurredIcon: isAdult && icon.normalUrl ? {normalUrl: getBlurredImageUrl(icon.normalUrl)} : undefined,
    };
    return [listed, ...collectTaxons(children, id, depth + 1)];
  });

/** Converts the categories of a response to a flat list of all levels. */
export const listTaxons = (categories: readonly Category[]): readonly ListedTaxon[] =>
  collectTaxons(convertCategoriesToTaxons(categories));

export type AcceptedCategory = {readonly id: number; readonly isAlcohol?: true};

/** Returns the visible main categories in the format of analytics. */
export const getAcceptedCategories = (
  taxons: readonly Pick<ListedTaxon, 'id' | 'isAlcohol'>[],
): readonly AcceptedCategory[] => taxons.map(({id, isAlcohol}) => (isAlcohol ? {id, isAlcohol} : {id}));
