import {generateTranslation} from '@lmco/core-translation';

export const {t, Translation: RemoveProfileTranslation} = generateTranslation(
  {
    ru: {
      translation: {
        removeProfile: {
          label: 'Удалить аккаунт',
          alert: {
            title: 'Удалить аккаунт?',
            message:
              'Это необратимое действие. История ваших покупок, сохранённые адреса и другая информация пропадёт.',
            cancel: 'Отмена',
            confirm: 'Удалить',
          },
          terms: {title: 'Прочтите информацию [link]об удалении аккаунта[/link]'},
          confirmationScreen: {
            title: 'Для удаления аккаунта\nвведите код из СМС',
            description: 'Мы отправили код на номер',
            blockedAlert: {
              confirmationButton: 'Ок',
              defaultMessage: 'Превышен лимит попыток.\nПопробуйте позже.',
            },
            failureNotification: {
              title: 'Что-то пошло не так',
              message: 'Проверьте, работает ли интернет и попробуйте обновить',
            },
            checkAgain: 'Проверить код ещё раз',
            sendAgain: 'Отправить СМС ещё раз',
            resendInfo: 'Можно повторить СМС через {{time}} сек',
          },
          somethingWentWrong: 'Что-то пошло не так. Попробуйте ещё раз',
          phoneNeeded: 'Сначала подтвердите телефон: на него придёт код для удаления аккаунта',
          removed: 'Аккаунт удалён',
          accessibility: {back: 'Назад'},
        },
      },
    },
  },
  'removeProfile',
);
