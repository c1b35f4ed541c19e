import {FORBIDDEN_CODES, STORE_LABELS_CAROUSEL_LENGTH} from '@lmco/smodule-stores';
import type {StoreLabel} from './server';
import {t} from './texts';

export type CategoryItem =
  | {readonly type: 'skeleton'; readonly props: Readonly<Record<string, never>>}
  | {
      readonly type: 'category';
      readonly props: {
        readonly imageUrl: string;
        readonly textWidth: number;
        readonly text: string;
        readonly code: string;
        readonly isActive: boolean;
        readonly accessibilityLabel: string;
      };
    };

type Carousel = {
  readonly storeLabels?: readonly StoreLabel[] | undefined;
  /** Codes of the selected categories. */
  readonly categories: readonly string[];
  readonly isFiltersLoading: boolean;
};

export const getLabelCarouselItems = ({
  storeLabels = [],
  categories,
  isFiltersLoading,
}: Carousel): readonly CategoryItem[] =>
  isFiltersLoading
    ? Array.from({length: STORE_LABELS_CAROUSEL_LENGTH}, () => ({type: 'skeleton', props: {}}))
    : storeLabels
        .filter(({code}) => !FORBIDDEN_CODES.includes(code))
        .map(({code, title, mainImageUrl}) => ({
          type: 'category',
          props: {
            imageUrl: mainImageUrl,
            textWidth: 100,
            text: title,
            code,
            isActive: categories.includes(code),
            accessibilityLabel: t('accessibility.categoryItemLabel', {name: title}),
          },
        }));

export type CategoryChange = {readonly code: string; readonly checked: boolean};

/** Returns the default code if no category remains selected. */
export const toggleCategory = (
  selectedCodes: readonly string[],
  {code, checked}: CategoryChange,
  defaultCode: string,
): readonly string[] => {
  const others = selectedCodes.filter(selectedCode => selectedCode !== code);
  const added = selectedCodes.includes(code) ? selectedCodes : [...selectedCodes, code];
  const changed = (checked ? added : others).filter(selectedCode => !FORBIDDEN_CODES.includes(selectedCode));
  return changed.length > 0 ? changed : [defaultCode];
};

export const getNewCategories = (
  change: CategoryChange,
  state: {readonly data: {readonly categories: readonly string[]}},
  defaultCode: string,
): readonly string[] => toggleCategory(state.data.categories, change, defaultCode);
