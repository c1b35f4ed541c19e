import {generateTranslation} from '@lmco/core-translation';
import {PHARMACY_STORE_CODE} from '@lmco/smodule-stores';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        productCentricSearch: {
          recent: {title: 'Вы недавно искали'},
          popular: {title: 'Популярные запросы'},
          placeHolder: 'Найти в магазинах',
          placeHolderPharma: 'Найти в аптеках',
          clear: 'Очистить',
          accessibility: {clearRecent: 'Очистить историю запросов'},
        },
      },
    },
  },
  'productCentricSearch',
);

export const getPlaceholder = (storeLabel: string): string =>
  t(storeLabel === PHARMACY_STORE_CODE ? 'placeHolderPharma' : 'placeHolder');
