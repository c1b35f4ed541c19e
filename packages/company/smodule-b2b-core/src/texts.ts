import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        b2bCore: {
          selectModal: {
            title: 'Выберите профиль',
            personal: 'Личный',
            addCompany: 'Добавить компанию',
            notLoaded: 'Не\u00a0получилось загрузить ваши компании',
          },
          ordersForBusiness: 'Заказы для\u00a0бизнеса',
          switchToCompany: 'Переключиться на\u00a0компанию',
          somethingWentWrong: 'Что-то пошло не\u00a0так',
          companiesError: 'Сервис для\u00a0бизнеса может работать нестабильно. Стараемся всё уладить',
          refresh: 'Обновить',
          notChosen: 'Не\u00a0получилось сменить плательщика. Заказ оформляется так\u00a0же, как раньше',
          notYours:
            'Вы\u00a0больше не\u00a0представляете эту компанию. Заказ оформляется так\u00a0же, как раньше',
          companyGone: 'Компания вам больше не\u00a0доступна. Теперь вы\u00a0покупаете для\u00a0себя',
          accessibility: {
            switch: 'Плательщик: {{name}}. Изменить',
            close: 'Закрыть',
          },
        },
      },
    },
  },
  'b2bCore',
);
