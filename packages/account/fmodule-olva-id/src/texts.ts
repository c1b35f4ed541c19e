import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        olvaId: {
          login: {
            refused:
              'Вы не\u00a0разрешили вход с\u00a0Olva\u00a0ID. Попробуйте ещё раз или выберите другой способ',
          },
          auto: {
            title: 'Войти с\u00a0Olva\u00a0ID?',
            description:
              'Вы перешли из приложения банка. Откроется профиль, к\u00a0которому привязан ваш Olva\u00a0ID. Если вы не открывали Торвен из банка, откажитесь',
            replaceTitle: 'Сменить профиль?',
            replaceDescription: 'Вы уже вошли. С\u00a0Olva\u00a0ID может открыться другой профиль',
            replaceDescriptionWithPhone:
              'Вы уже вошли с\u00a0номером {{phone}}. С\u00a0Olva\u00a0ID может открыться другой профиль',
            login: 'Войти с\u00a0Olva\u00a0ID',
            notNow: 'Не сейчас',
            stay: 'Остаться в\u00a0этом профиле',
          },
          attach: {
            title: 'Привязать Olva\u00a0ID?',
            confirm: 'Привязать',
            cancel: 'Не сейчас',
            refused: 'Вы не\u00a0разрешили доступ к\u00a0Olva\u00a0ID',
          },
        },
      },
    },
  },
  'olvaId',
);
