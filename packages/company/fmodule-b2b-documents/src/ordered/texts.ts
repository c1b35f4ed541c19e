import {generateTranslation} from '@lmco/core-translation';
import {months} from '../months';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        b2bOrderedDocuments: {
          title: 'Заказанные документы',
          kpp: 'КПП',
          statuses: {
            IN_PROGRESS: {title: 'В работе'},
            DONE: {title: 'Готово'},
            CREATED: {title: 'Заявка принята'},
            ERROR: {title: 'Ошибка', message: 'Не\u00a0получилось подготовить документ.\nПопробуйте снова'},
          },
          document: {
            ordered: 'Заказан',
            in: 'в',
            download: 'Скачать',
            downloadError: 'Не\u00a0удалось загрузить файл\u00a0— попробуйте снова',
            downloadSuccess: 'Файл сохранён в папке «Загрузки»',
            fileName: 'Акт сверки {{period}}',
          },
          error: {
            title: 'Что‑то пошло не\u00a0так',
            message: 'Попробуйте ещё\u00a0раз',
            button: 'Повторить',
          },
          empty: {
            title: 'Документы появятся после\u00a0того, как\u00a0их\u00a0заказать',
            button: 'Заказать документы',
          },
          months,
          time: 'мин',
          orderDocument: 'Заказать новый документ',
          accessibility: {close: 'Закрыть'},
        },
      },
    },
  },
  'b2bOrderedDocuments',
);
