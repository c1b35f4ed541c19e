import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        olvaId: {
          login: {refused: 'Вы не разрешили вход с Olva ID. Попробуйте ещё раз или выберите другой способ'},
          auto: {
            title: 'Войти с Olva ID?',
            description:
              'Вы перешли из приложения банка. Откроется профиль, к которому привязан ваш Olva ID. Если вы не открывали Торвен из банка, откажитесь',
            replaceTitle: 'Сменить профиль?',
            replaceDescription: 'Вы уже вошли. С Olva ID может открыться другой профиль',
            replaceDescriptionWithPhone:
              'Вы уже вошли с номером {{phone}}. С Olva ID может открыться другой профиль',
            login: 'Войти с Olva ID',
            notNow: 'Не сейчас',
            stay: 'Остаться в этом профиле',
          },
          attach: {
            title: 'Привязать Olva ID?',
            confirm: 'Привязать',
            cancel: 'Не сейчас',
            refused: 'Вы не разрешили доступ к Olva ID',
          },
        },
      },
    },
  },
  'olvaId',
);
