import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        topFilters: {
          discountChips: 'Со скидкой',
          allCategories: 'Все категории',
          chooseCategory: 'Выберите категорию',
          several: '{{name}}: {{number}}',
          accessibility: {
            filterButtonLabel: 'Все фильтры',
            sortButtonLabel: 'Сортировка товаров',
            filterItemLabel: 'Быстрый фильтр {{name}}',
            removeLabel: 'Убрать фильтр {{name}}',
          },
        },
      },
    },
  },
  'topFilters',
);
