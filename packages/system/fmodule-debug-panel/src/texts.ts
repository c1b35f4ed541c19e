import {generateTranslation} from '@lmco/core-translation';

/** Texts for every build. The texts of the tools are in `tool-texts.ts`. */
export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        debugPanel: {
          supportTitle: 'Данные для поддержки',
          copied: '{{title}}: скопировано',
          userInfo: {
            anonymousId: 'Анонимный ID',
            remoteMessagingToken: 'Токен пуш-уведомлений',
          },
        },
      },
    },
  },
  'debugPanel',
);
