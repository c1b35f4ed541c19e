import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        bugReporter: {
          title: 'Что пошло не так?',
          text: 'Опишите проблему',
          textMissing: 'Напишите хотя бы пару слов',
          attach: 'Прикрепить фото или видео',
          attached_0: 'Прикреплён {{count}} файл',
          attached_1: 'Прикреплено {{count}} файла',
          attached_2: 'Прикреплено {{count}} файлов',
          pickingFailed: 'Не получилось прикрепить. Проверьте интернет или выберите другие файлы',
          clear: 'Убрать',
          note: 'К отчёту приложатся версия приложения, журнал запуска, последние события и записанные действия. Токенов и телефонов в них нет.',
          send: 'Отправить',
          sent: 'Спасибо! Отчёт отправлен',
          failed: 'Не получилось отправить. Проверьте интернет и попробуйте ещё раз',
        },
      },
    },
  },
  'bugReporter',
);
