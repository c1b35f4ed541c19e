import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        b2bExitFromCompany: {
          company: {title: 'Компания', address: 'Адрес', inn: 'ИНН', kpp: 'КПП'},
          error: 'Что-то пошло не\u00a0так. Попробуйте ещё\u00a0раз',
          header: {close: 'Закрыть', back: 'Назад'},
          exit: {
            planing: {title: 'Покинуть компанию?', yes: 'Да', no: 'Отмена'},
            success: {
              title: 'Вы\u00a0покинули компанию',
              description: {
                contacts: 'Теперь добавить представителя можно только через\u00a0службу поддержки',
                representative: 'Новый главный представитель\u00a0— ',
              },
              ok: 'Хорошо',
            },
          },
          representatives: {
            title: 'Новый главный представитель',
            description: 'Чтобы\u00a0покинуть компанию, назначьте главного представителя',
            assign: 'Подтвердить',
          },
          contacts: {title: 'Контакты компании', description: 'Укажите, чтобы\u00a0покинуть\u00a0компанию'},
        },
      },
    },
  },
  'b2bExitFromCompany',
);
