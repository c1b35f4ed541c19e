import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        chosenFilters: {
          filters: {title: 'Фильтры'},
          filtersScreen: {showMoreLabel: 'Ещё {{count}}'},
          accessibility: {remove: 'Убрать {{name}}'},
        },
      },
    },
  },
  'chosenFilters',
);
