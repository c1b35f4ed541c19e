/*
 * Holds the Russian texts of the selection and exports a `t` bound to their namespace, so views
 * write short keys such as `empty.title`.
 */
import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        adsProductSelection: {
          title: 'Подборка',
          terms: 'Условия акции',
          copied: 'Промокод {{code}} скопирован',
          copy: 'Скопировать промокод {{code}}',
          failed: 'Не\u00a0получилось загрузить подборку',
          retry: 'Обновить',
          over: 'Эта подборка закончилась',
          empty: {
            title: 'Здесь таких товаров нет',
            description: 'Поищите в\u00a0магазине что-нибудь похожее',
            button: 'К\u00a0поиску',
          },
          accessibility: {search: 'Поиск в\u00a0магазине', retailer: 'Открыть магазин'},
        },
      },
    },
  },
  'adsProductSelection',
);
