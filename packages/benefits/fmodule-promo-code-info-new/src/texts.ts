import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        promoCodeInfoNew: {
          errors: {
            noWorks: 'Этот промокод уже не работает',
            invalid: 'Промокод недействителен',
            notOpened: 'Не\u00a0получилось открыть промокод',
            retry: 'Повторить',
          },
          notifications: {copiedPromoCode: 'Промокод скопирован'},
          legal: 'Больше информации об ограничениях\u00a0—\nв\u00a0',
          legalButton: 'условиях промокода',
          actions: {
            apply: 'Применить',
            applied: 'Применён',
            goShopping: 'За покупками',
            cancel: 'Отменить',
          },
          endsAt: {
            lastDay: 'Последний день',
            until: 'До {{date}}',
            moreDays_0: 'Еще {{count}} день',
            moreDays_1: 'Еще {{count}} дня',
            moreDays_2: 'Еще {{count}} дней',
          },
          accessibility: {
            screenName: 'Описание промокода',
            logo: 'Категория промокода {{category}}. Действует на {{verticals}}',
            close: 'Закрыть детальное описание промокода',
            legal: 'Открыть публичную оферту',
            promoCode: 'Промокод',
            copiedPromoCode: 'Промокод скопирован',
            all: 'Всё',
            deliveryType: 'Способ получения {{type}}',
            apply: 'Применить промокод',
            applying: 'Применение промокода',
          },
        },
      },
    },
  },
  'promoCodeInfoNew',
);
