import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        codePush: {
          downloading: 'Загружаем обновление...',
          ready: 'Обновить приложение',
          close: 'Скрыть сообщение об обновлении',
        },
      },
    },
  },
  'codePush',
);
