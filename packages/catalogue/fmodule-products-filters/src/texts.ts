import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        productsFilters: {
          showMore: 'Ещё',
          filters: 'Фильтры',
          reset: 'Сбросить',
          apply: 'Применить',
          applyShowCount_0: 'Показать {{count}} товар',
          applyShowCount_1: 'Показать {{count}} товара',
          applyShowCount_2: 'Показать {{count}} товаров',
          noProductsFilteredTitle: 'К сожалению, товары не найдены',
          noProductsFilteredDescription: 'Попробуйте изменить настройки фильтров',
          accessibility: {
            option_0: '{{name}}, {{count}} товар',
            option_1: '{{name}}, {{count}} товара',
            option_2: '{{name}}, {{count}} товаров',
          },
        },
      },
    },
  },
  'productsFilters',
);
