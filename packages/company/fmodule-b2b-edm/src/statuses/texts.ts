/*
 * Keeps the Russian texts of both statuses screens and exports the `t` that reads them by keys
 * relative to `b2bEdmStatuses`, such as `branch.more`.
 */
import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        b2bEdmStatuses: {
          title: 'Статус ЭДО',
          kpp: 'КПП',
          branch: {
            more: 'Подробнее',
            operators: 'Операторы ЭДО',
            account: 'Открыть кабинет',
            addOperator: 'Добавить оператора',
            connectAgain: 'Подключить снова',
            support: 'Есть вопрос? Напишите нам',
            documents:
              'Закрывающие документы приходят по\u00a0ЭДО сами. Акт сверки можно заказать в\u00a0профиле компании',
            documentsByEdm: 'Закрывающие документы приходят по\u00a0ЭДО сами',
            statuses: {
              CONNECTED: {message: 'ЭДО подключён'},
              SENT: {message: 'Заявка отправлена оператору'},
              PROCESSING: {message: 'Подключаем'},
              DECLINED: {message: 'Оператор отклонил заявку'},
              NEED_INFO: {message: 'Нужны уточнения\u00a0— напишите нам'},
              INVITATION_SENT: {message: 'Приглашение ждёт в\u00a0вашей системе ЭДО'},
            },
          },
          empty: {
            title: 'ЭДО ещё не\u00a0подключён',
            message: 'Подключите, и\u00a0закрывающие документы будут приходить сами',
            button: 'Подключить',
          },
          error: {
            title: 'Что‑то пошло не\u00a0так',
            message: 'Попробуйте ещё\u00a0раз',
            button: 'Повторить',
          },
          accessibility: {close: 'Закрыть', back: 'Назад'},
        },
      },
    },
  },
  'b2bEdmStatuses',
);
