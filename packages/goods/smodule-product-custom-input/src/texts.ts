import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        productCustomInput: {
          labels: {
            title: 'Сколько товара нужно?',
            close: 'Закрыть',
            add: 'Добавить {{weight}} за {{price}}\u00a0₽',
            willAddWeight: 'Добавим {{weight}}',
            remaining: 'Осталось {{value}}',
            addByItem: 'Добавляйте по {{value}}',
            addByKilo: 'Можно добавлять по {{value}}',
            addByPack: '{{value}} = {{volume}}',
          },
        },
      },
    },
  },
  'productCustomInput',
);
