import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        appUpdate: {
          bannerTitle: 'Новая версия приложения',
          screensUpdateTitle: 'Скачайте новую версию мобильного приложения',
          description: 'Теперь всё\u00a0работает ещё\u00a0быстрее и\u00a0пользоваться стало удобнее',
          button: 'Скачать',
          close: 'Закрыть',
        },
      },
    },
  },
  'appUpdate',
);
