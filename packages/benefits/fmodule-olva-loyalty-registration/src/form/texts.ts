import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        olvaLoyaltyRegistration: {
          modalTitle: 'Бонусы',
          termsTexts: {
            agreeOnTerms:
              'Соглашаюсь с условиями [pdf]бонусной\nпрограммы Векто[/pdf] и [pdf2]обработкой данных[/pdf2]',
            agreeOnNews: 'Получать [pdf]полезные новости\nи предложения[/pdf]',
          },
          join: 'Начать копить',
          notLoaded: 'Не\u00a0получилось загрузить условия',
          errors: {somethingWentWrong: 'Что-то пошло не так. Попробуйте ещё раз'},
        },
      },
    },
  },
  'olvaLoyaltyRegistration',
);
