import {generateTranslation} from '@lmco/core-translation';
import {PHARMACY_STORE_CODE} from '@lmco/smodule-stores';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        productCentricCatalog: {
          label: 'Найти в магазинах',
          pharmacyLabel: 'Найти в аптеках',
          error: {
            title: 'Что-то пошло не\u00a0так',
            description: 'Попробуйте обновить страницу — это\u00a0может помочь',
            button: 'Обновить',
          },
          empty: 'Сюда пока ничего не\u00a0привозят',
        },
      },
    },
  },
  'productCentricCatalog',
);

export const getSearchLabel = (storeType: string): string =>
  t(storeType === PHARMACY_STORE_CODE ? 'pharmacyLabel' : 'label');
