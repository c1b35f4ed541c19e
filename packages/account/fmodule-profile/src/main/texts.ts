import {generateTranslation} from '@lmco/core-translation';

export const {t, Translation} = generateTranslation(
  {
    ru: {
      translation: {
        profile: {
          accessibility: {
            profileScreenName: 'Экран профиля',
            backBtn: 'Вернуться на главную страницу',
            menuItem: 'Раздел {{name}}',
            crown: 'Награды за месяц',
            logout: 'Выйти из профиля',
            editProfile: 'Изменить личные данные',
          },
          title: 'Профиль',
          version: 'Версия',
          newBadge: 'Новое',
          auth: {
            firstLineContent: 'История заказов, оплата бонусами ',
            secondLineContent: 'и\u00a0многое\u00a0другое',
            buttons: {login: 'Войти'},
          },
          sections: {
            care: 'Служба заботы',
            feedback: 'Оценить приложение',
            becomeCourier: 'Стать курьером',
            addRestaurant: 'Подключить ресторан',
            bankCards: 'Банковские карты',
            games: 'Игра',
            goals: 'Цели',
            yourAddresses: 'Мои адреса',
            notificationConsents: 'Настройка уведомлений',
            aboutService: 'О сервисе',
            favoritesButton: 'Любимое',
            referralProgram: 'Пригласить друга',
          },
          userInfo: {whatIsYourName: 'Как вас зовут?'},
          retailerCards: {label: 'Карты лояльности'},
          yourPromocodes: {
            promocodes: 'Промокоды',
            hint: {
              title: 'Здесь ваши промокоды',
              description: 'Примените любой, и\u00a0следующий заказ станет дешевле',
            },
          },
          order: {ordersHistory: 'История заказов', refunds: 'Возвраты'},
          buttons: {logout: 'Выйти', cancel: 'Отмена', refresh: 'Обновить'},
          messages: {
            logoutConfirm: 'Вы уверены, что хотите выйти из аккаунта?',
            versionCopied: 'Версия скопирована',
            notLoaded: 'Не получилось загрузить ваши данные',
          },
          banners: {
            retained30percentileUser: {
              title: 'Вы —\u00a0супер!',
              description: 'Заказываете больше других.\nЗа это вам награды. Посмотрите их!',
            },
          },
        },
      },
    },
  },
  'profile',
);
