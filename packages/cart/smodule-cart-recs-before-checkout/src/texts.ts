import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        recsBeforeCheckout: {
          headerTitle: 'Добавить к заказу?',
          mainButtonSkip: 'Пропустить',
          mainButtonToCheckout: 'К оформлению',
          recProductBtnText: 'Добавить',
          accessibility: {
            screenAnnouncement: 'Экран рекомендованных товаров',
            backdrop: 'Подложка',
            backdropHint: 'Нажмите, чтобы закрыть экран',
            closeBtn: 'Закрыть окно и перейти к оплате',
          },
        },
      },
    },
  },
  'recsBeforeCheckout',
);
