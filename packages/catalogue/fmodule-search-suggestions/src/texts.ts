import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        searchSuggestions: {
          popularRequests: 'Популярные запросы',
          recentlySearch: 'Вы недавно искали',
          clear: 'Очистить',
          nothing: {
            title: 'Ничего не\u00a0нашлось',
            hint: 'Попробуйте написать короче или\u00a0иначе',
          },
          accessibility: {
            screenName: 'Экран поиска в категории Магазины',
            clearRecent: 'Очистить историю запросов',
            deleteBtn: 'Удалить',
            found_0: 'Нашли {{count}} подсказку',
            found_1: 'Нашли {{count}} подсказки',
            found_2: 'Нашли {{count}} подсказок',
          },
        },
      },
    },
  },
  'searchSuggestions',
);
