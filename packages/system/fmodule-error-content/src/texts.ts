import {generateTranslation} from '@lmco/core-translation';

const texts = {
  no_internet: {
    title: 'Что-то не так с интернетом',
    description: 'Проверьте подключение. Когда связь появится, страница обновится сама',
    button: 'Обновить',
  },
  no_content: {
    title: 'Здесь ничего нет',
    description: 'Возможно, страницу перенесли или убрали',
    button: 'Обновить',
  },
  too_many_requests: {
    title: 'Не успеваем ответить',
    description: 'Подождите минуту и попробуйте ещё раз',
    button: 'Обновить',
  },
  server_error: {
    title: 'Что-то сломалось',
    description: 'Мы уже чиним. Попробуйте обновить страницу чуть позже',
    button: 'Обновить',
  },
  unknown: {
    title: 'Не получилось загрузить',
    description: 'Попробуйте ещё раз, обычно это помогает',
    button: 'Обновить',
  },
  old_version: {
    title: 'Пора обновить приложение',
    description: 'В старой версии этот раздел больше не открывается',
    button: 'Обновить приложение',
  },
  sp_block: {
    title: 'Доступ временно ограничен',
    description: 'Если у вас включён VPN, отключите его и попробуйте ещё раз',
    button: 'Обновить',
  },
};

generateTranslation({ru: {translation: {errorContent: texts}}}, 'errorContent');
