import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        search: {
          title: 'Поиск',
          cart: 'Корзина',
          yourRequest: 'Вы искали: {{query}}',
          goToCatalogStore: 'Перейти в магазин',
          goToCatalogRestoraunt: 'Перейти в ресторан',
          findIn: {
            grocery: 'Найти в магазине {{storeName}}',
            pharm: 'Найти в аптеке {{storeName}}',
            restaurant: 'Найти в ресторане {{storeName}}',
          },
          findInAllShops: 'Найти во\u00a0всех магазинах',
          findAnywhere: 'Найти товар',
          spellcheck: {
            correctedText: 'Нажмите, если хотели найти ',
            softQuery: 'Такого не нашлось.\nВдруг подойдёт это',
          },
          shopUnavailable: 'Магазин сейчас недоступен',
          nothingFound: {
            title: 'Ничего не\u00a0нашлось',
            description: 'Попробуйте написать короче или иначе. А\u00a0вот что здесь ищут чаще всего',
          },
          accessibility: {
            back: 'Назад',
            clear: 'Очистить поле',
            found: 'Нашлось по\u00a0запросу {{query}}',
            failed: 'Не\u00a0получилось поискать',
          },
        },
      },
    },
  },
  'search',
);
