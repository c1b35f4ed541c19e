import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        changePhoneNumber: {
          title: 'Изменение телефона',
          inputLabel: 'Телефон',
          save: 'Сохранить',
          success: 'Вы поменяли телефон для связи',
          unsure: 'Телефон для связи мог измениться. Проверьте его в\u00a0заказе',
          unavailable:
            'Код для курьера уже пришёл на\u00a0этот номер, поэтому поменять телефон не\u00a0получится',
          errors: {
            somethingWentWrong: 'Что-то пошло не так. Попробуйте ещё раз',
            wrongFormat: 'Кажется, номер телефона введён неверно',
            empty: 'Кажется, вы не ввели номер телефона',
          },
          alertDialog: {
            title: 'Сохранить новый номер телефона для связи?',
            save: 'Сохранить',
            dontSave: 'Не сохранять',
          },
          accessibility: {closeBtn: 'Вернуться на предыдущий экран'},
        },
      },
    },
  },
  'changePhoneNumber',
);
