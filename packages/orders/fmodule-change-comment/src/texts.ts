import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        changeComment: {
          title: 'Комментарий',
          save: 'Сохранить',
          placeholder: 'Введите комментарий',
          clear: 'Очистить',
          errors: {somethingWentWrong: 'Что-то пошло не так. Попробуйте ещё раз'},
          accessibility: {closeBtn: 'Вернуться на предыдущий экран'},
          alertDialog: {
            title: 'Сохранить изменения в комментарии к заказу?',
            save: 'Сохранить',
            dontSave: 'Не сохранять',
          },
          success: 'Вы поменяли комментарий к заказу',
          unsure: 'Комментарий мог измениться. Проверьте его в\u00a0заказе',
        },
      },
    },
  },
  'changeComment',
);
