import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        fmoduleProductsList: {
          title: 'Товары',
          notRefreshed: 'Не получилось обновить список',
          nextPageFailed: 'Не\u00a0получилось загрузить товары дальше',
          retry: 'Повторить',
          empty: {
            title: 'Здесь пока пусто',
            description: 'В\u00a0этой категории сейчас нет товаров. Загляните в\u00a0соседние',
            toCatalog: 'Весь каталог',
          },
          nothingFound: {
            title: 'Ничего не\u00a0нашлось',
            description: 'Попробуйте сказать иначе или\u00a0короче',
            search: 'Изменить запрос',
          },
          nothingFiltered: {
            title: 'Ничего не\u00a0нашлось',
            description: 'Товаров с\u00a0такими фильтрами нет. Попробуйте убрать часть из\u00a0них',
            reset: 'Сбросить фильтры',
          },
          replacement: {choose: 'Выбрать', chosen: 'Выбрано'},
          accessibility: {
            screenName: 'Товары категории {{name}}',
            replacement: '{{name}}, {{subtitle}}',
            choose: 'Выбрать на\u00a0замену: {{name}}',
            chosen: 'Выбрано на\u00a0замену: {{name}}',
          },
        },
      },
    },
  },
  'fmoduleProductsList',
);
