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
            description: 'Найдём товар и\u00a0покажем цены в\u00a0магазинах рядом',
          },
        },
      },
    },
  },
  'storeScreenHeader',
);
