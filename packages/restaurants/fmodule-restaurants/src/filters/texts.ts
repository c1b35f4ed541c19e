/*
 * Registers the Russian texts of the restaurant filters and exports the `t` function that the
 * selectors and views use to read them.
 */
import {generateTranslation} from '@lmco/core-translation';

/**
 * The last argument names the key that wraps the texts, so callers pass short paths such as
 * `t('cuisine')`.
 */
export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        restaurantsFilters: {
          title: 'Фильтры',
          cuisine: 'Кухня',
          /** Title of the modal that only has cuisines. */
          whatToEat: 'Что хотите поесть?',
          allCategories: 'Все',
          reset: 'Сбросить',
          apply: 'Показать рестораны',
          foundRestaurantsAmount: 'Нашли {{amount}} {{plural}}',
          plural: {restaurant: {one: 'ресторан', few: 'ресторана', many: 'ресторанов'}},
          clearFilters: 'Сбросить',
          accessibility: {
            allFilters: 'Все фильтры',
            allFiltersChosen: 'Все фильтры, выбрано: {{amount}}',
          },
        },
      },
    },
  },
  'restaurantsFilters',
);
