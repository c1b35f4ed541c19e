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
        },
      },
    },
  },
  'storeScreenHeader',
);
