import {generateTranslation} from '@lmco/core-translation';

const {t} = generateTranslation(
  {
    ru: {
      translation: {
        arrival: {
          brought: 'Приедет {{when}}',
          collected: 'Можно забрать {{when}}',
          at: 'в\u00a0{{hours}}',
          between: 'с\u00a0{{from}} до\u00a0{{to}}',
        },
      },
    },
  },
  'arrival',
);

/**
 * Matches texts such as "Сегодня, к 13:15", "завтра 10:00–12:00" and "28 декабря": a day, a time, or both.
 */
const ARRIVAL_TEXT = /^(.*?)(?:,?\s+)?((?:[кс]\s)?\d{1,2}:\d\d.*)?$/u;
const TODAY = 'сегодня';

const formatHours = (hours: string) => {
  const [from = '', to] = hours.split('–');
  if (!/^\d/.test(hours)) return hours.replace(' ', '\u00a0');
  return to ? t('between', {from, to}) : t('at', {hours});
};

/** Returns a sentence that says when an order arrives, such as "Приедет к 13:15". */
export const formatArrival = (serverText: string, isPickup: boolean): string | undefined => {
  const [, day = '', hours = ''] = ARRIVAL_TEXT.exec(serverText.trim().toLowerCase()) ?? [];
  const when = [day === TODAY ? '' : day.replaceAll(' ', '\u00a0'), formatHours(hours)];
  const known = when.filter(Boolean).join(' ');
  return known ? t(isPickup ? 'collected' : 'brought', {when: known}) : undefined;
};
