import {generateTranslation} from '@lmco/core-translation';

/** On iOS, the title ends with an image of the bank's id, so the image needs a text for screen readers. */
const isBankIdInTitleImage = process.env.EXPO_OS === 'ios';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        lxOru: {
          accessibility: {
            bonusesBanner_0: 'Бонусы Векто. У вас {{count}} бонус',
            bonusesBanner_1: 'Бонусы Векто. У вас {{count}} бонуса',
            bonusesBanner_2: 'Бонусы Векто. У вас {{count}} бонусов',
            bonusesOther: 'Бонусы Векто. {{about}}',
            primeSub: 'Подписка {{name}}. Активна до {{date}}',
            primeSubConnect: 'Подписка Vuzez. Подключить',
            primeSubOther: 'Подписка {{name}}. {{about}}',
          },
          primePlus: 'Vuzez+',
          prime: 'Vuzez',
          connect: 'Подключить',
          until: 'До {{date}}',
          active: 'Активна',
          more: 'Подробнее',
          bonuses: 'Бонусы',
          startSaving: 'Начать копить',
          balance: 'Баланс бонусов',
          unavailable: 'Пока недоступны',
          notLoaded: 'Обновить',
          somethingWentWrong: 'Что-то пошло не так',
          waitingForOlvaPrime: {
            title: 'Подключаем Vuzez',
            description: 'Несколько минут\u00a0— и подписка заработает',
            subscribing: 'Подключаем',
          },
          entryPoint: {
            header: isBankIdInTitleImage ? 'Профиль привязан к' : 'Профиль привязан к\u00a0Олва\u00a0ID',
            picture: isBankIdInTitleImage ? 'Олва\u00a0ID' : '',
            description: 'Изменить свои данные можно в\u00a0Едином личном кабинете или\u00a0приложении банка',
          },
        },
      },
    },
  },
  'lxOru',
);
