import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        searchChips: {
          rootFilterLabel: 'Все',
          accessibility: {sortButtonLabel: 'Сортировка', fastFilter: 'Быстрый фильтр {{name}}'},
        },
      },
    },
  },
  'searchChips',
);
