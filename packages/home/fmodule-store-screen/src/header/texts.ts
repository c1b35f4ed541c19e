import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        storeScreenHeader: {
          delivery: 'Доставка',
          chooseAddress: 'Выберите адрес',
          changeAddress: 'Изменить адрес: {{address}}',
          search: 'Найти в\u00a0магазинах',
          searchHint: {
            title: 'Поиск по\u00a0всем магазинам',
            description: 'Покажем, где это есть рядом и\u00a0сколько стоит',
          },
        },
      },
    },
  },
  'storeScreenHeader',
);
