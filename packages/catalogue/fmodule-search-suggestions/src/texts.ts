import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        searchSuggestions: {
          popularRequests: 'Популярные запросы',
          recentlySearch: 'Вы недавно искали',
          clear: 'Очистить',
          accessibility: {
            screenName: 'Экран поиска в категории Магазины',
            clearRecent: 'Очистить историю запросов',
            deleteBtn: 'Удалить',
          },
        },
      },
    },
  },
  'searchSuggestions',
);
