import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        deliveryTermsLanding: {
          headerTitle: 'Всё о доставке',
          close: 'Закрыть',
          inOtherTab: 'Расскажем в\u00a0соседней вкладке',
          open: 'Открыть',
          missing: 'Страница пока недоступна. Загляните чуть позже',
        },
      },
    },
  },
  'deliveryTermsLanding',
);
