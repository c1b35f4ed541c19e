interface SurveyAnswer {
  uuid: string;
  kind: 'CHOICE' | 'INPUT';
  value?: string;
  inputType?: 'TEXT' | 'DATE' | 'NUMBER';
  placeholder?: string;
}

interface SurveyQuestion {
  uuid: string;
  title: string;
  description?: string;
  isRequired?: boolean;
  answers: SurveyAnswer[];
}

export interface TownSurvey {
  uuid: string;
  id: number;
  title: string;
  description?: string;
  /** The screen on which the app offers it. Surveys without one are opened by a link. */
  place?: 'main' | 'shop';
  questions: SurveyQuestion[];
  thanks?: string;
}

const makeChoices = (question: string, ...values: string[]): SurveyAnswer[] =>
  values.map((value, index) => ({uuid: `${question}-${index + 1}`, kind: 'CHOICE', value}));

/** The app doesn't offer this survey. A notification links to it. */
export const bagsSurvey: TownSurvey = {
  uuid: '7b1f6c1e-3a52-4d0c-9a70-1f0f5f6f0102',
  id: 102,
  title: 'Как вам пакеты из бумаги?',
  questions: [
    {
      uuid: 'bags',
      title: 'Оставить бумажные пакеты?',
      answers: makeChoices('bags', 'Да', 'Нет', 'Всё равно'),
    },
  ],
  thanks: 'Расскажем, что решили, в следующем заказе',
};

export const surveys: readonly TownSurvey[] = [
  {
    uuid: '7b1f6c1e-3a52-4d0c-9a70-1f0f5f6f0101',
    id: 101,
    title: 'Удобно ли у нас покупать?',
    description: 'Пять вопросов — меньше минуты',
    place: 'main',
    questions: [
      {
        uuid: 'found',
        title: 'В прошлый раз нашли всё, что искали?',
        answers: makeChoices('found', 'Да', 'Нет'),
      },
      {
        uuid: 'ease',
        title: 'Легко ли было оформить заказ?',
        description: '1 — сложно, 5 — очень легко',
        answers: makeChoices('ease', '1', '2', '3', '4', '5'),
      },
      {
        uuid: 'family',
        title: 'На сколько человек вы обычно покупаете?',
        answers: [{uuid: 'family-count', kind: 'INPUT', inputType: 'NUMBER', placeholder: 'Сколько человек'}],
      },
      {
        uuid: 'holiday',
        title: 'Когда у вас ближайший семейный праздник?',
        description: 'Напомним заказать торт заранее',
        isRequired: false,
        answers: [{uuid: 'holiday-date', kind: 'INPUT', inputType: 'DATE', placeholder: 'День, месяц, год'}],
      },
      {
        uuid: 'wish',
        title: 'Чего вам не хватает?',
        isRequired: false,
        answers: [{uuid: 'wish-text', kind: 'INPUT', inputType: 'TEXT', placeholder: 'Напишите пару слов'}],
      },
    ],
  },
  bagsSurvey,
];

export interface GivenAnswer {
  question_uuid: string;
  answer_uuid: string;
  value?: string | undefined;
}

/** The customers' responses, by account and survey. */
export const createSurveyAnswers = () => {
  const given = new Map<string, readonly GivenAnswer[]>();
  const keyOf = (accountId: string, surveyId: number) => `${accountId}/${surveyId}`;
  return {
    openFor: (accountId: string) => surveys.filter(({id}) => !given.has(keyOf(accountId, id))),
    /** Stores the responses. A repeated request changes nothing. */
    complete(accountId: string, surveyId: number, answers: readonly GivenAnswer[]) {
      const key = keyOf(accountId, surveyId);
      if (!given.has(key)) given.set(key, answers);
    },
  };
};
