import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        notificationCenter: {
          sectionTitle: {today: 'Сегодня', yesterday: 'Вчера'},
          notActive: 'Не работает',
          guest: 'Войдите, чтобы увидеть уведомления',
          promo: {title: 'Ищите промокоды', body: 'В\u00a0разделе «Ваши промокоды»'},
          modal: {
            title: 'Уведомления',
            errorMessage: 'Что-то пошло не так. Попробуйте обновить',
          },
          emptyComponent: {
            buttonLabel: 'Запомню!',
            title: 'Здесь будут уведомления',
            titleV2: 'Уведомлений пока нет',
            otherDescription:
              'Здесь будут важные уведомления, например, информация о\u00a0новой версии приложения',
            promotionDescription: 'Здесь будут акции, скидки и\u00a0персональные предложения',
            systemDescription: 'Здесь будет информация о\u00a0ваших заказах',
            description: 'Акции, скидки, статусы заказов и\u00a0другие полезные штуки',
          },
          accessibility: {goBack: 'Вернуться назад', unread: 'Новое'},
          refresh: 'Обновить',
          moreFailed: 'Дальше не\u00a0загрузилось',
        },
      },
    },
  },
  'notificationCenter',
);
