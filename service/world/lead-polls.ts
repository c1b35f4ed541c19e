import type {LeadForm, Question} from '../../packages/ads/fmodule-ads-lead-form/src/server';
import {onColour, picturePath} from './pictures';

interface QuestionSeed {
  title: string;
  type: Question['type'];
  isRequired?: boolean;
  options?: readonly string[];
}

interface Poll {
  id: string;
  title: string;
  subtitle: string;
  pictures: readonly [emblem: string, picture: string, ground: string];
  sections: readonly {title: string; questions: readonly QuestionSeed[]}[];
  thanks: {title: string; subtitle: string; buttonText: string};
}

const polls: readonly Poll[] = [
  {
    id: 'probnik-kofe',
    title: 'Пробник кофе даром',
    subtitle: 'Обжарим для вас 50 граммов и\u00a0привезём с\u00a0ближайшим заказом',
    pictures: ['☕', '🫘', '#E9DCCD'],
    sections: [
      {
        title: 'Какой кофе вы любите',
        questions: [
          {
            title: 'На чём варите',
            type: 'SELECT',
            isRequired: true,
            options: ['В турке', 'В гейзерной кофеварке', 'В рожковой кофеварке', 'В чашке', 'В воронке'],
          },
          {
            title: 'Что должно быть во вкусе',
            type: 'MULTISELECT',
            options: ['Шоколад', 'Орехи', 'Ягоды', 'Цитрус', 'Карамель'],
          },
          {title: 'Любимая кофейня', type: 'INPUT'},
        ],
      },
      {
        title: 'Кому привезти',
        questions: [
          {title: 'Имя', type: 'FIRSTNAME', isRequired: true},
          {title: 'Фамилия', type: 'LASTNAME'},
          {title: 'Телефон', type: 'PHONE', isRequired: true},
          {title: 'Почта', type: 'EMAIL'},
          {title: 'С какого дня удобно', type: 'DATE'},
          {title: 'Что ещё нам знать', type: 'TEXTAREA'},
        ],
      },
    ],
    thanks: {
      title: 'Уже греем ростер',
      subtitle: 'Позвоним за день до доставки и\u00a0расскажем, как сварить',
      buttonText: 'О нашей обжарке',
    },
  },
];

const TIMESTAMPS = {createdAt: '2026-11-02T09:00:00Z', updatedAt: '2026-11-02T09:00:00Z'};

export const pollOf = (id: string, service: string): LeadForm | undefined => {
  const poll = polls.find(one => one.id === id);
  if (!poll) return undefined;
  const {title, subtitle, sections, thanks} = poll;
  const [emblem, emoji, ground] = poll.pictures;
  const privacy = `${service}/site/legal/privacy`;
  return {
    ...TIMESTAMPS,
    id,
    title,
    subtitle,
    logo: {fullUrl: service + picturePath(onColour(emblem, '#FFFFFF'), 'emblem', 240)},
    image: {fullUrl: service + picturePath(onColour(emoji, ground), 'cover', 800)},
    sections: sections.map((section, place) => ({
      ...TIMESTAMPS,
      id: `${id}-${place}`,
      title: section.title,
      questions: section.questions.map(({type, isRequired = false, options = [], ...question}) => ({
        ...TIMESTAMPS,
        id: `${id}-${type.toLowerCase()}`,
        title: question.title,
        type,
        required: isRequired,
        availableAnswers: options.map((value, index) => ({...TIMESTAMPS, id: `${type}-${index}`, value})),
      })),
    })),
    personalDataConsent: {
      consentTitle: 'обработкой персональных данных',
      consentUrl: privacy,
      requestAdvertisingNewsletter: true,
    },
    privacyPolicy: {policyTitle: 'политикой конфиденциальности', policyUrl: privacy},
    finalScreenInfo: {...thanks, buttonUrl: `${service}/advertisers/${id}`},
  };
};

export interface SentAnswer {
  id: string;
  value?: string;
  answerIds?: readonly string[];
}

const ANSWER_FORMATS: Partial<Record<Question['type'], RegExp>> = {
  PHONE: /^\+7\d{10}$/,
  EMAIL: /^[^\s@]+@[^\s@]+$/,
  DATE: /^\d{4}-\d{2}-\d{2}$/,
};

/** Returns the first question with an invalid answer. */
export const findWrongAnswer = ({sections}: LeadForm, answers: readonly SentAnswer[]): Question | undefined =>
  sections
    .flatMap(({questions}) => questions)
    .find(({id, type, required, availableAnswers}) => {
      const answer = answers.find(one => one.id === id);
      if (!answer) return required;
      const {value = '', answerIds = []} = answer;
      return availableAnswers.length > 0
        ? answerIds.length === 0 ||
            !answerIds.every(one => availableAnswers.some(option => option.id === one))
        : !(ANSWER_FORMATS[type] ?? /\S/).test(value);
    });
