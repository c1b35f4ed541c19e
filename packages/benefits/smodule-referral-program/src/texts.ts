import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        referralProgram: {
          title: 'Пригласите друга',
          subtitleForPromocodes: 'И\u00a0получите ещё один промокод',
          redesign: {
            termsButton: 'Условия',
            inviteButton: 'Пригласить',
            accessibility: {
              termsButton: 'Показать условия',
              inviteButton: 'Отправить приглашение другу',
            },
          },
          code: 'Промокод для друга',
          codeCopied: 'Промокод скопирован',
          invitation: {
            title: 'Приглашение в\u00a0Торвен',
            message:
              'Заказываю продукты и\u00a0еду в\u00a0Торвене. Попробуй и\u00a0ты: с\u00a0промокодом {{code}} первый заказ дешевле',
          },
          withoutOrders: {
            title: 'Сначала закажите сами',
            text: 'Промокод для друзей появится после первого\u00a0заказа',
            button: 'За покупками',
          },
          limit: {
            title: 'Вы пригласили всех, кого могли',
            text: 'Спасибо! Новых приглашений пока нет, но\u00a0ваши подарки остаются с\u00a0вами',
          },
          gifts: 'Подарки за друзей',
          terms: {title: 'Условия', button: 'Понятно'},
          guest: {title: 'Войдите, чтобы пригласить друзей', button: 'Войти'},
          failed: 'Не получилось загрузить приглашение',
          retry: 'Обновить',
        },
      },
    },
  },
  'referralProgram',
);
